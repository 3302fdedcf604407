namespace Zelva.Game;

/// <summary>Finite state machine. Each named state has an update function.</summary>
public sealed class FSM
{
    readonly Dictionary<string, FSMState> _states = [];
    FSMState? _currentState;

    public bool enabled = true;

    /// <summary>Called with the old and the new state's name.</summary>
    public Action<string, string>? stateChangeDel;

    public string currentState => _currentState?.name ?? "";

    public void AddState(string name, Action<float>? updateDelegate)
    {
        var state = new FSMState(name, updateDelegate);
        _states.Add(name, state);
        _currentState ??= state;
    }

    public void SetState(string newState)
    {
        if (!_states.TryGetValue(newState, out var next))
        {
            DebugUtils.LogWarning("FSM: Trying to set state that doesn't exist: ", newState);
            return;
        }
        if (next == _currentState) return;
        stateChangeDel?.Invoke(currentState, newState);
        _currentState = next;
    }

    public void Update(float timeDelta)
    {
        if (enabled) _currentState?.Update(timeDelta);
    }
}

public sealed class FSMState(string stateName, Action<float>? del)
{
    public readonly string name = stateName;

    public void Update(float timeDelta) => del?.Invoke(timeDelta);
}
