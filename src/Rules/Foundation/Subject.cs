namespace Zelva.Rules;

/// <summary>Observable: notifies its subscribers in order of arrival.</summary>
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

    /// <summary>Subscribers added or removed meanwhile count from the next call.</summary>
    public void Notify(T notifyEvent)
    {
        foreach (var function in m_attachedFunctions.ToArray()) function(notifyEvent);
    }
}
