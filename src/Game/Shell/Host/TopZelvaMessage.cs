using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// The host's popup, through which every screen speaks to the player: a message, a title, one or two answers, a tutorial of
/// several pages. It lives in real time, so she also talks while the game is paused. How it plays stands in the other
/// halves of this class.
/// </summary>
public sealed partial class TopZelvaMessage : Component
{
    /// <summary>Where the middle of her message lies on the page.</summary>
    public static readonly Vector2 MiddleCenterPosition = new(216, 404), BottomCenterPosition = new(216, 564), TopCenterPosition = new(216, 138);

    string messageText = "", titleText = "";
    ZelvaMessageUI currentUI = new();
    Action? onMessageFinished;
    bool canTap, sendCompleteCallbackOnHide;
    ZelvaMultipartMessage multipartMessage = null!;

    /// <summary>Gets the "action" of each tutorial page that is shown.</summary>
    public event Action<string>? onMessageAction;

    /// <summary>What the answers do. An answer replaces the callback of the finished message.</summary>
    public Action? onYesButton, onNoButton;

    /// <summary>The tutorial on the screen, which counts as seen when it ends.</summary>
    public string CurrentTutorialKey { get; set; } = "";

    /// <summary>The key of what she says; empty for a text without a voice line.</summary>
    public string voiceOverKey { get; private set; } = "";

    public bool IsOpen => Owner.IsActive;

    /// <summary>Rises with every message and page: tells whether the one on the screen is still the same.</summary>
    public int MessageNumber { get; private set; }

    /// <summary>A hidden popup.</summary>
    public static TopZelvaMessage Create(GameObject parent, int depth = 0)
    {
        var popup = new GameObject("TopZelvaMessage", parent) { Bounds = new(0, 0, Engine.Stage.Width, Engine.Stage.Height), Depth = depth, Clock = ClockKind.Real }.Add<TopZelvaMessage>();
        popup.Owner.SetActive(false);
        return popup;
    }

    /// <param name="key">The text's key: chooses the voice line, and whom a translated text is about.</param>
    public void ShowMessage(string key, string text, ZelvaMessageUI ui) => ShowMessageAndTitle(key, text, null, ui);

    public void ShowMessage(string key, string text, ZelvaMessageUI ui, Action? messageFinishedCallback)
    {
        onMessageFinished = messageFinishedCallback;
        ShowMessage(key, text, ui);
    }

    /// <summary>A text without a voice line.</summary>
    public void ShowMessage(string text, ZelvaMessageUI ui, Action? messageFinishedCallback)
    {
        onMessageFinished = messageFinishedCallback;
        ShowMessageAndTitle(text, null, ui, resetVOKey: true);
    }

    public void ShowMessageAndTitle(string key, string messageText, string? titleText, ZelvaMessageUI ui)
    {
        voiceOverKey = key;
        ShowMessageAndTitle(messageText, titleText, ui, resetVOKey: false);
    }

    public void ShowMessageAndTitle(string? messageText, string? titleText, ZelvaMessageUI ui, bool resetVOKey)
    {
        if (resetVOKey) voiceOverKey = "";
        (this.messageText, this.titleText, currentUI) = (messageText ?? "", titleText ?? "", ui);
        Setup();
    }

    public void ShowTutorial(string key) => ShowTutorial(key, null, true);

    /// <summary>Each tutorial is heard once in a game. One that was heard, or that does not exist, is finished at once.</summary>
    public void ShowTutorial(string key, Action? messageFinishedCallback, bool setCompleteCallbackToFireWhenHidden)
    {
        if (!GameState.Current!.tutorial.HasSeenMessage(key))
        {
            multipartMessage.StartTutorialMessage(key);
            if (multipartMessage.InProgress)
            {
                (CurrentTutorialKey, onMessageFinished) = (key, messageFinishedCallback);
                sendCompleteCallbackOnHide |= setCompleteCallbackToFireWhenHidden;
                return;
            }
        }
        messageFinishedCallback?.Invoke();
    }

    /// <summary>The same for a scene that goes on when she has gone; no time at all when it was heard before.</summary>
    public Wait Explain(string tutorial)
    {
        bool over = false;
        ShowTutorial(tutorial, () => over = true, true);
        return Wait.Until(() => over);
    }

    /// <summary>The callbacks of the message just shown wait until she has gone.</summary>
    public void SetCompleteCallbackToFireWhenHidden() => sendCompleteCallbackOnHide = true;

    public void SendMessageAction(string name) => onMessageAction?.Invoke(name);
}
