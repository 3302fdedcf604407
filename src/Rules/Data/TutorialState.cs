namespace Zelva.Rules;

public enum TutorialState { NotSeen, Seen, Flagged }
