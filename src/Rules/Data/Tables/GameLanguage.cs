namespace Zelva.Rules;

public enum GameLanguage { English, Spanish }
