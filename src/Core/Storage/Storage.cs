namespace Zelva.Core;

/// <summary>Persistent storage: small settings by key, and whole files in the game's own folder.</summary>
public abstract class Storage
{
    /// <summary>Whether data written now is kept.</summary>
    public virtual StorageState State => StorageState.Writable;

    /// <summary>Checks again whether it is writable.</summary>
    public virtual StorageState TryAgain() => State;

    public abstract string? ReadSetting(string key);

    /// <summary>A null removes the setting.</summary>
    public abstract void WriteSetting(string key, string? value);

    public abstract byte[]? ReadFile(string name);

    /// <summary>Atomic: replaces the whole file, or leaves the old one as it was.</summary>
    public abstract void WriteFile(string name, ReadOnlySpan<byte> content);

    /// <summary>Also keeps the previous content under another name.</summary>
    public virtual void WriteFile(string name, ReadOnlySpan<byte> content, string nameOfPrevious)
    {
        if (ReadFile(name) is { } previous) WriteFile(nameOfPrevious, previous);
        WriteFile(name, content);
    }

    /// <summary>Writes pending settings at once.</summary>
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

    /// <summary>Another process, mostly the same game in another window, has locked the folder. Nothing is written.</summary>
    InUse,

    /// <summary>
    /// Another program, such as a backup, keeps the settings or a file from being read. Nothing is written. The game must wait, as without
    /// them the player would get a new account or a new game.
    /// </summary>
    Unreadable,

    /// <summary>No folder, or no right to write there.</summary>
    Unavailable,
}
