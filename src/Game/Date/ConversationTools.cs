namespace Zelva.Game;

/// <summary>The speech bubble of the dating scene, and the figures' movements that go with it.</summary>
public sealed class ConversationTools : Component
{
    public enum AdvanceMode { AutoAdvance, Click }

    /// <summary>A line has been said and, in click mode, read.</summary>
    public event Action? onDialogueFinished;

    /// <summary>Seconds over which a whole line is revealed.</summary>
    public float typingTime = .5f;
    public AdvanceMode advanceMode = AdvanceMode.Click;

    RunningRoutine? typing;

    public void Populate() => Hide();

    public void SayLine(CharacterVisualsBase characterVisuals, string dialogueText, string animationName)
    {
        AnimateCharacter(characterVisuals, animationName);
        Owner.SetActive(true);
        typing?.Stop();
        typing = Run(Type());
    }

    IEnumerator<Wait?> Type()
    {
        yield return Wait.GameSeconds(typingTime);
        if (advanceMode == AdvanceMode.AutoAdvance) onDialogueFinished?.Invoke();
        else AdvanceText();
    }

    public void AnimateCharacter(CharacterVisualsBase characterVisuals, string animationName, int characterVoiceId = 0) { }
    public void AdvanceText() { Hide(); onDialogueFinished?.Invoke(); }
    public void Hide() => Owner.SetActive(false);
    public void RestrictSpeechBubbleHeight() { }
    public void UseFullSpeechBubbleWidth() { }
}
