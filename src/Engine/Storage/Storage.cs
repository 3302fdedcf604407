namespace Zelva.Engine;

/// <summary>What outlives the program: small settings by key, and whole files in the game's own folder.</summary>
public abstract class Storage
{
    /// <summary>Whether what is written now will be there next time.</summary>
    public virtual StorageState State => StorageState.Writable;

    /// <summary>Looks whether it can be kept by now.</summary>
    public virtual StorageState TryAgain() => State;

    public abstract string? ReadSetting(string key);

    /// <summary>A null removes the setting.</summary>
    public abstract void WriteSetting(string key, string? value);

    public abstract byte[]? ReadFile(string name);

    /// <summary>Replaces the whole file or leaves the old one as it was: never half of each.</summary>
    public abstract void WriteFile(string name, ReadOnlySpan<byte> content);

    /// <summary>The same, and whatever the file held before goes on under another name.</summary>
    public virtual void WriteFile(string name, ReadOnlySpan<byte> content, string nameOfPrevious)
    {
        if (ReadFile(name) is { } previous) WriteFile(nameOfPrevious, previous);
        WriteFile(name, content);
    }

    /// <summary>Writes at once what is gathered otherwise.</summary>
    public virtual void Flush() { }

    public abstract void DeleteFile(string name);
    public abstract IReadOnlyList<string> FileNames { get; }

    public string GetString(string key, string fallback = "") => ReadSetting(key) ?? fallback;
    public void SetString(string key, string value) => WriteSetting(key, value);
    public bool HasKey(string key) => ReadSetting(key) is not null;

    public int GetInt(string key, int fallback = 0) => int.TryParse(ReadSetting(key), out int value) ? value : fallback;
    public void SetInt(string key, int value) => WriteSetting(key, value.ToString());

    public float GetFloat(string key, float fallback = 0) => float.TryParse(ReadSetting(key), out float value) ? value : fallback;
    public void SetFloat(string key, float value) => WriteSetting(key, value.ToString("R"));
}

public enum StorageState
{
    Writable,

    /// <summary>Another program, mostly the same game in another window, keeps its data there: nothing may be written.</summary>
    InUse,

    /// <summary>No folder, or no right to write there.</summary>
    Unavailable,
}
