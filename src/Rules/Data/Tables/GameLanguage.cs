namespace Zelva.Rules;

/// <summary>Number of a <see cref="Language"/>, as stored in the settings.</summary>
public enum GameLanguage { English, Spanish }
