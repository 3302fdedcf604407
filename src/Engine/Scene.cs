namespace Zelva.Engine;

/// <summary>One root with two halves: a world seen through a camera, and the interface in front of it.</summary>
public sealed class Scene
{
    internal Scene(string name, GameObject parent)
    {
        Name = name;
        Root = new(name, parent) { Bounds = parent.Area };
        World = new("World", Root) { Pivot = default };
        Camera = World.Add<Camera>();
        Interface = new("Interface", Root) { Bounds = Root.Area };
    }

    public string Name { get; }
    public GameObject Root { get; }
    public GameObject World { get; }
    public Camera Camera { get; }

    /// <summary>The page: 432 x 768 units, whatever the window's shape.</summary>
    public GameObject Interface { get; }
}
