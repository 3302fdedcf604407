namespace Zelva.Rules;

/// <summary>Subject of a translated line, whose gender decides the endings.</summary>
public enum ConversationSubjectCharacter { Unspecified, Client, Candidate, Candidates, Male, Female, Custom }
