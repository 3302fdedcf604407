using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// The host's message popup, used by every screen: a text, a title, one or two answer buttons, or a tutorial of several pages. It
/// runs in real time, so it also works while the game is paused. Placement, playback and texts are in the other files of this
/// class.
/// </summary>
public sealed partial class TopZelvaMessage : Component
{
    /// <summary>Positions of the message's centre on the page.</summary>
    public static readonly Vector2 MiddleCenterPosition = new(216, 404), BottomCenterPosition = new(216, 564), TopCenterPosition = new(216, 138);

    string messageText = "", titleText = "";
    ZelvaMessageUI currentUI = new();
    Action? onMessageFinished;
    bool canTap, sendCompleteCallbackOnHide;
    ZelvaMultipartMessage multipartMessage = null!;

    /// <summary>Raised with the "action" of each tutorial page shown.</summary>
    public event Action<string>? onMessageAction;

    /// <summary>Callbacks of the answers, called in place of the finished message's.</summary>
    public Action? onYesButton, onNoButton;

    /// <summary>The tutorial on the screen, which counts as seen when it ends.</summary>
    public string CurrentTutorialKey { get; set; } = "";

    /// <summary>Text key of her voice line; empty without one.</summary>
    public string voiceOverKey { get; private set; } = "";

    public bool IsOpen => Owner.IsActive;

    /// <summary>Number of messages and pages so far, to detect that a new one was shown.</summary>
    public int MessageNumber { get; private set; }

    /// <summary>A hidden popup.</summary>
    public static TopZelvaMessage Create(GameObject parent, int depth = 0)
    {
        var page = new Rect(0, 0, Engine.Stage.Width, Engine.Stage.Height);
        var popup = new GameObject("TopZelvaMessage", parent) { Bounds = page, Depth = depth, Clock = ClockKind.Real }.Add<TopZelvaMessage>();
        popup.Owner.SetActive(false);
        return popup;
    }

    /// <param name="key">Key of the text, for its voice line and the gender of its subject.</param>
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

    /// <summary>Shows a tutorial once per game. If it was seen or does not exist, the callback runs at once.</summary>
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

    /// <summary>Lets a coroutine wait until the tutorial is over, or go on at once if it was seen before.</summary>
    public Wait Explain(string tutorial)
    {
        bool over = false;
        ShowTutorial(tutorial, () => over = true, true);
        return Wait.Until(() => over);
    }

    /// <summary>Delays the current message's callbacks until it is hidden.</summary>
    public void SetCompleteCallbackToFireWhenHidden() => sendCompleteCallbackOnHide = true;

    public void SendMessageAction(string name) => onMessageAction?.Invoke(name);
}
