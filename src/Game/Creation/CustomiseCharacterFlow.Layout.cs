using System.Numerics;

namespace Zelva.Game;

// Shared by all pages: the dressing room, the edited person, the host and the two buttons.
partial class CustomiseCharacterFlow
{
    public const float Slide = .35f;

    static readonly Rect back = new(14, 684, 118, 58), next = new(146, 680, 272, 64);

    Picture room = null!;
    GameObject pages = null!;

    public TicketButton nextButton { get; private set; } = null!;
    public TicketButton backButton { get; private set; } = null!;
    public HostInMirror zelvaMessage { get; private set; } = null!;

    /// <summary>The edited person, who stays on all pages and reacts to answers.</summary>
    public CharacterVisuals Person { get; private set; } = null!;

    protected override void OnAwake()
    {
        room = Scenery.Place(Owner, "Dressing/room").Get<Picture>()!;
        room.Owner.BlocksPointer = true;
        Person = Owner.Place(default, new CharacterVisuals(), "Person");
        Person.Owner.SetActive(false);
        pages = new("Pages", Owner) { Bounds = Owner.Area };
        firstScreen = Page<CustomiseCharacterName>();
        var hub = Page<CustomiseCharacterAppearanceHub>();
        editScreen = Page<CustomiseCharacterAreYouSure>();
        postEditScreen = Page<CustomiseCharacterCalculateType>();
        screensArray =
        [
            firstScreen, Page<CustomiseCharacterBirthdayAndBeliefs>(), Page<CustomiseCharacterLikes>(), Page<CustomiseCharacterAppearanceStart>(), hub,
            Page<CustomiseCharacterInterests>(), Page<CustomiseCharacterGuiltyPleasure>(), Page<CustomiseCharacterOccupation>(),
            Page<CustomiseCharacterGoodHabit>(), Page<CustomiseCharacterBadHabit>(),
            Page<CustomiseCharacterPersonalityStart>(), Page<CustomiseCharacterPersonality>(), editScreen, postEditScreen,
        ];
        appearanceOnlyScreensArray = [firstScreen, hub];
        Owner.Place(Owner.Area.SplitTop(UIMenuHeader.Height).Top, new Pelmet());
        zelvaMessage = Owner.Place(new(12, 72, 0, 0), new HostInMirror());
        var goBack = new TicketButton(GameText.GetString("#back"), Back) { Tone = Tone.Paper, Sound = ButtonSounds.Back };
        backButton = Owner.Place(back, goBack);
        nextButton = Owner.Place(next, new TicketButton(GameText.GetString("#next"), Continue) { TextSize = 27 });
        nextButton.Owner.Add<PopsIn>();
    }

    /// <summary>A page is built when it is first shown.</summary>
    T Page<T>() where T : CustomiseCharacterScreenBase, new()
    {
        var page = new GameObject(typeof(T).Name, pages) { Bounds = pages.Area };
        page.SetActive(false);
        return page.Add<T>();
    }

    public void ShowBackButton(bool show)
    {
        backButton.Owner.SetActive(show);
        nextButton.Owner.Bounds = show ? next : next with { X = (Engine.Stage.Width - next.Width) / 2 };
    }

    /// <summary>Slides the old page out and the new one in. The room and the person stay.</summary>
    void ChangePages(GameObject? old, CustomiseCharacterScreenBase screen)
    {
        bool isForward = Array.IndexOf(screensArray, screen) >= Array.IndexOf(screensArray, currentScreen);
        // In a wide window the new page's floor, as wide as the scenery, also comes from outside.
        float side = Wings.SideWidth(Stage), distance = side > 0 ? Wings.Scenery.Right + side : 460;
        var way = new Vector2(isForward ? -distance : distance, 0);
        room.Name = screen.Room;
        if (old is not null)
        {
            old.ToBack();
            SlideAway(old, way);
            screen.Owner.Position = pages.Area.Centre - way;
            screen.Owner.MoveTo(pages.Area.Centre, Slide, Ease.OutCubic);
        }
        PlacePerson(screen, old is null ? Vector2.Zero : way);
    }

    static void SlideAway(GameObject image, Vector2 way)
    {
        image.MoveBy(way, Slide, Ease.InOutCubic).Then(image.Destroy);
        image.FadeTo(0, Slide, Ease.InCubic);
    }

    /// <summary>Moves the person to the page's place, or lets them come and go with the page.</summary>
    void PlacePerson(CustomiseCharacterScreenBase screen, Vector2 way)
    {
        var it = Person.Owner;
        if (screen.PersonArea is not { } area || playerAvatar is null)
        {
            if (it.ActiveSelf && way != Vector2.Zero)
            {
                var image = Snapshot.Of(it);
                image.Index = it.Index + 1;
                SlideAway(image, way);
            }
            it.SetActive(false);
            return;
        }
        if (!it.ActiveSelf || Person.character != playerAvatar)
        {
            it.SetActive(true);
            it.CancelTweens();
            it.Bounds = area.Offset(-way.X, 0);
            Person.GenerateCharacter(playerAvatar);
            Person.BringToLife();
        }
        MovePerson(area, way == Vector2.Zero ? 0 : Slide);
        Person.RestingArms = screen.PersonArms;
        Person.Animator.ChangeExpression(screen.PersonExpression);
        screen.Greet(Person);
    }

    /// <summary>Moves and scales the person to another place in the room.</summary>
    public void MovePerson(Rect area, float seconds)
    {
        var (it, from) = (Person.Owner, Person.Owner.Bounds);
        it.Animate("place", seconds, Ease.OutCubic, t => it.Bounds = Rect.Lerp(from, area, t));
    }

    public void ShowZelvaMessage(string key) => ShowZelvaMessageText(key, GameText.GetString(key), true);

    public void ShowZelvaMessageText(string key, string text, bool playVO)
    {
        zelvaMessage.Show(ZelvaUIHelper.ReplaceClickTapStrings(text));
        if (playVO) Top.Instance.vocalTools.PlayZelvaVoice(key);
    }

    /// <summary>Lets a button pop in when it appears.</summary>
    sealed class PopsIn : Component
    {
        protected override void OnEnabled()
        {
            Owner.Scale = new(.8f);
            Owner.ScaleTo(1, .28f, Ease.OutBack);
        }
    }
}
