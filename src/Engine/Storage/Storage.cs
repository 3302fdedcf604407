namespace Zelva.Engine;

/// <summary>What outlives the program: small settings by key, and whole files in the game's own folder.</summary>
public abstract class Storage
{
    public abstract string? ReadSetting(string key);

    /// <summary>A null removes the setting.</summary>
    public abstract void WriteSetting(string key, string? value);

    public abstract byte[]? ReadFile(string name);

    /// <summary>Replaces the whole file or leaves the old one as it was: never half of each.</summary>
    public abstract void WriteFile(string name, ReadOnlySpan<byte> content);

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
