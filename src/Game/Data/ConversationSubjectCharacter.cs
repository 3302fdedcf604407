namespace Zelva.Game;

/// <summary>Whom a translated line speaks about; their gender decides its endings.</summary>
public enum ConversationSubjectCharacter { Unspecified, Client, Candidate, Candidates, Male, Female, Custom }
