namespace Zelva.Game;

/// <summary>Tells everybody who asked to be told, in the order they asked.</summary>
public class Subject<T>
{
    public delegate void nFunc(T notifyEvent);
    public delegate void AttachFunc(nFunc function);
    public delegate void DetachFunc(nFunc function);

    readonly List<nFunc> m_attachedFunctions = [];

    public void Attach(nFunc function)
    {
        if (!m_attachedFunctions.Contains(function)) m_attachedFunctions.Add(function);
    }

    public void Detach(nFunc function) => m_attachedFunctions.Remove(function);

    /// <summary>Whoever comes or goes during the call counts from the next one on.</summary>
    public void Notify(T notifyEvent)
    {
        foreach (var function in m_attachedFunctions.ToArray()) function(notifyEvent);
    }
}
