/*
 * Names three tutorial states, of which NotSeen is the default value.
 */
namespace Zelva.Game;

public enum TutorialState { NotSeen, Seen, Flagged }
