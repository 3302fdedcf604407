namespace Zelva.Game;

public enum GameLanguage { English, Spanish }
