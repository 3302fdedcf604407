using System.Numerics;

namespace Zelva.Engine;

/// <summary>
/// Node of the scene graph: a position, a size, children, and components with behaviour. Its own space runs from its upper left
/// corner, x to the right and y down, in design units.
/// </summary>
public sealed partial class GameObject
{
    readonly List<GameObject> children = [];
    readonly List<Component> components = [];
    bool activeSelf = true, sorted = true;
    int depth;
    Vector2 size;
    internal List<Tween>? Tweens;

    /// <summary>A new object is the last, and so the frontmost, child of its parent.</summary>
    public GameObject(string name, GameObject parent)
    {
        (Name, Stage, Parent) = (name, parent.Stage, parent);
        IsActive = parent.IsActive;
        parent.children.Add(this);
        parent.sorted = false;
        GuardClicks();
    }

    internal GameObject(string name, Stage stage) => (Name, Stage, IsActive) = (name, stage, true);

    public string Name { get; set; }
    public Stage Stage { get; }
    public GameObject? Parent { get; private set; }
    public IReadOnlyList<GameObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>False once destroyed, for code that still refers to it.</summary>
    public bool IsAlive { get; private set; } = true;

    // ---- place ----

    /// <summary>Position of the pivot in the parent's space.</summary>
    public Vector2 Position { get; set; }

    public Vector2 Size
    {
        get => size;
        set
        {
            if (size == value) return;
            var old = size;
            size = value;
            foreach (var child in children) child.Anchor?.Follow(child, old, value);
        }
    }

    /// <summary>Centre of rotation and scaling, from (0, 0) to (1, 1) of the own size.</summary>
    public Vector2 Pivot { get; set; } = new(.5f, .5f);

    /// <summary>Changes the pivot without moving the object.</summary>
    public GameObject PivotAt(float x, float y)
    {
        (Pivot, Bounds) = (new(x, y), Bounds);
        return this;
    }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>In degrees, clockwise.</summary>
    public float Rotation { get; set; }

    /// <summary>Opacity of the whole branch, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>How the object follows when its parent changes size; without one it stays where it is.</summary>
    public Anchor? Anchor { get; set; }

    /// <summary>Drawing order among siblings: higher ones are in front, equal ones keep their order.</summary>
    public int Depth
    {
        get => depth;
        set
        {
            depth = value;
            if (Parent is not null) Parent.sorted = false;
        }
    }

    /// <summary>Corner radius of a clip: the branch is only visible, and only touched, inside it.</summary>
    public float? Clip { get; set; }

    /// <summary>Stops the hit test, so that nothing behind is touched.</summary>
    public bool BlocksPointer { get; set; }

    /// <summary>False excludes the whole branch from the hit test.</summary>
    public bool Touchable { get; set; } = true;

    /// <summary>The clock of this branch; null follows the parent.</summary>
    public ClockKind? Clock { get; set; }

    public ClockKind RunsOn => Clock ?? Parent?.RunsOn ?? ClockKind.Game;

    /// <summary>Rectangle in the parent's space, without rotation and scale.</summary>
    public Rect Bounds
    {
        get => new(Position.X - Pivot.X * size.X, Position.Y - Pivot.Y * size.Y, size.X, size.Y);
        set
        {
            Size = new(value.Width, value.Height);
            Position = new(value.X + Pivot.X * value.Width, value.Y + Pivot.Y * value.Height);
        }
    }

    /// <summary>The own area, for layouts to split.</summary>
    public Rect Area => new(0, 0, size.X, size.Y);

    /// <summary>Transform from own to parent space.</summary>
    public Matrix3x2 Matrix
    {
        get
        {
            var moved = Matrix3x2.CreateTranslation(-Pivot * size);
            if (Scale != Vector2.One) moved *= Matrix3x2.CreateScale(Scale);
            if (Rotation != 0) moved *= Matrix3x2.CreateRotation(Rotation * MathF.PI / 180);
            moved.Translation += Position;
            return moved;
        }
    }

    /// <summary>Transform in the parent's space, and alpha, at the end of all tweens that do not loop.</summary>
    public (Matrix3x2 Matrix, float Alpha) AtRest
    {
        get
        {
            if (Tweens is not { Count: > 0 } running) return (Matrix, Alpha);
            var (position, scale, rotation, alpha) = (Position, Scale, Rotation, Alpha);
            foreach (var tween in running) tween.PeekAtEnd();
            var rest = (Matrix, Alpha);
            (Position, Scale, Rotation, Alpha) = (position, scale, rotation, alpha);
            return rest;
        }
    }

    /// <summary>Transform from own to stage space.</summary>
    public Matrix3x2 ToStage => Parent is null ? Matrix : Matrix * Parent.ToStage;

    public Vector2 PointToStage(Vector2 local) => Vector2.Transform(local, ToStage);

    /// <summary>Far away for a branch scaled to 0, which has no inverse matrix.</summary>
    public Vector2 PointFromStage(Vector2 point) =>
        Matrix3x2.Invert(ToStage, out var back) ? Vector2.Transform(point, back) : new(float.MaxValue);

    /// <summary>Position of the pivot on the stage. Setting it moves the object.</summary>
    public Vector2 StagePosition
    {
        get => Parent?.PointToStage(Position) ?? Position;
        set => Position = Parent?.PointFromStage(value) ?? value;
    }

    public Vector2 StageCentre => PointToStage(size / 2);

    // ---- life ----

    /// <summary>The object's own switch.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>Whether it and all ancestors are active.</summary>
    public bool IsActive { get; private set; }

    public void SetActive(bool active)
    {
        if (activeSelf == active || !IsAlive) return;
        activeSelf = active;
        RefreshActive();
    }

    void RefreshActive()
    {
        bool active = activeSelf && (Parent?.IsActive ?? true);
        if (IsActive == active) return;
        IsActive = active;
        if (active) GuardClicks();
        for (int i = 0; i < components.Count && IsActive == active; i++) components[i].Refresh();
        for (int i = 0; i < children.Count && IsActive == active; i++) children[i].RefreshActive();
    }

    double changedAt;

    /// <summary>Time at which it appeared or changed.</summary>
    internal double ChangedAt => Math.Max(changedAt, Parent?.ChangedAt ?? 0);

    /// <summary>
    /// Ignores clicks for a moment (see <see cref="Pointer"/>). Call it when a button changes its meaning, so that a click meant
    /// for the old one does nothing. Objects that appear are guarded by themselves.
    /// </summary>
    public void GuardClicks() => changedAt = Stage.Time.RealNow;

    /// <summary>
    /// Call it when the branch becomes another page. The window shows the old one until the new one's sprites are ready, for at
    /// most two frames. Tweens wait meanwhile.
    /// </summary>
    public void TurnPage()
    {
        GuardClicks();
        Stage.Hold();
    }

    /// <summary>Moves the branch to another parent, in front of its other children.</summary>
    public void SetParent(GameObject parent, bool keepPlace = false)
    {
        if (!IsAlive) return;
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"'{Name}' cannot become a child of itself");
        var place = StagePosition;
        Parent?.children.Remove(this);
        Parent = parent;
        parent.children.Add(this);
        parent.sorted = false;
        if (keepPlace) StagePosition = place;
        RefreshActive();
    }

    /// <summary>Index among the siblings; the last is in front.</summary>
    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.sorted = false;
        }
    }

    public void ToFront() => Index = int.MaxValue;
    public void ToBack() => Index = 0;

    /// <summary>Removes the branch at the end of the frame; until then it is still alive.</summary>
    public void Destroy() => Stage.DestroyLater(this);

    public void DestroyChildren()
    {
        foreach (var child in children) child.Destroy();
    }

    internal void End()
    {
        if (!IsAlive) return;
        IsActive = activeSelf = false;                  // components added from now on do not start
        foreach (var child in children.ToArray()) child.End();
        foreach (var component in components.ToArray()) component.End();
        CancelTweens();
        CacheAsImage = CacheUntilMoved = false;
        IsAlive = false;
        Parent?.children.Remove(this);
    }

    // ---- components ----

    public T Add<T>(T component) where T : Component
    {
        if (component.Owner is not null) throw new InvalidOperationException($"this {typeof(T).Name} already sits on '{component.Owner.Name}'");
        component.Owner = this;
        components.Add(component);
        component.Refresh();
        return component;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Adds a child with this component on an area. Most layouts are made of this call.</summary>
    public T Place<T>(Rect area, T component, string? name = null) where T : Component =>
        new GameObject(name ?? typeof(T).Name, this) { Bounds = area }.Add(component);

    /// <summary>The first component of this kind, which may be an interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && component.IsAlive) return found;
        return null;
    }

    /// <summary>On this object or its nearest ancestor that has one.</summary>
    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>On this object or the first below it, in order, inactive ones included.</summary>
    public T? GetInChildren<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetInChildren<T>() is { } found) return found;
        return null;
    }

    public IEnumerable<T> GetAllInChildren<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && component.IsAlive) yield return found;
        foreach (var child in children)
            foreach (var found in child.GetAllInChildren<T>()) yield return found;
    }

    /// <summary>The first object with this name below this one.</summary>
    public GameObject? Find(string name)
    {
        foreach (var child in children)
            if ((child.Name == name ? child : child.Find(name)) is { } found) return found;
        return null;
    }

    internal void Remove(Component component) => components.Remove(component);

    public void CancelTweens()
    {
        while (Tweens is [.., var last]) last.Cancel();
    }

    public override string ToString() => Name;
}
