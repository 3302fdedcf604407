using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Layout of the dating screen. Page areas are in page units (432 x 768), from the top left; world positions are relative to the
/// centre of the scene, x to the right and y down.
/// </summary>
public static class DateLayout
{
    // ---- the stage: what the camera sees ----

    /// <summary>The client sits on the left, the candidate on the right.</summary>
    public static readonly Vector2 ClientSeat = new(-200, 0), CandidateSeat = new(200, 0);

    /// <summary>Length of one scene unit, in which positions are given: 4 beside a seat is off screen.</summary>
    public const float Unit = 100;

    /// <summary>Size of a figure, and its pivot at the seat, which puts the face above the middle of the view.</summary>
    public static readonly Vector2 FigureSize = new(346, 461), FigurePivot = new(186 / 346f, 257 / 461f);

    /// <summary>Least distance from the speech's top to a head, and the most a figure may sink for it with its hands still on the table.</summary>
    public const float RoomForTwoLines = 60, LowestSeat = 36;

    /// <summary>Centres of the camera. The view of both also zooms out.</summary>
    public static readonly Vector2 IntroView = new(-185, 0), CandidateView = CandidateSeat, BothView = new(0, 20);

    /// <summary>Distance that each moves inwards in the view of both.</summary>
    public const float LeanIn = 45;
    public const float BothZoom = .8f;

    // ---- the page ----

    public static readonly Rect Page = new(0, 0, 432, 768);

    /// <summary>Pelmet with score, clock, multiplier and pearls.</summary>
    public static readonly Rect Header = new(0, 0, 432, 92);
    public static readonly Rect Lamps = new(11, 77, 124, 30), Matches = new(273, 77, 148, 30);

    /// <summary>Rehearsal's lamps, in place of the clock.</summary>
    public static readonly Rect Rehearsed = new(116, 14, 200, 30);

    public static readonly Rect Speech = new(150, 124, 272, 100);

    /// <summary>Topics just revealed, beside the candidate's face.</summary>
    public static readonly Rect Reveals = new(331, 232, 90, 250);

    /// <summary>Client's opinion on an answer, beside the candidate, and on a decision, on the empty table.</summary>
    public static readonly Rect Answer = new(297, 262, 116, 116), Decision = new(128, 540, 176, 176);

    /// <summary>Why a decision was wrong.</summary>
    public static readonly Rect Reasons = new(14, 726, 404, 31);

    /// <summary>Velvet panel below the table, for all controls.</summary>
    public static readonly Rect Desk = new(0, 517, 432, 251);

    /// <summary>Clear of the continue hint.</summary>
    public static readonly Rect Emblem = new(116, 522, 200, 152);
    public static readonly Rect Picker = new(14, 524, 404, 126);

    /// <summary>Eight topics of a person, shown in place of the picker.</summary>
    public static readonly Rect Bio = new(14, 524, 404, 132);

    /// <summary>On the tablecloth, over the bio.</summary>
    public static readonly Rect Looks = new(14, 485, 404, 30);
    public static readonly Rect MatchButtons = new(14, 662, 404, 86), ViewButton = new(184, 671, 64, 66);

    /// <summary>In the intro: boosters and the client's type over the date button.</summary>
    public static readonly Rect
        IntroBoosters = new(14, 440, 150, 66),
        TypeArea = new(232, 440, 186, 66),
        DateButton = new(56, 672, 320, 68);
    public static readonly Rect ClientType = new(52, 112, 130, 44);

    /// <summary>Costs pearls, so it is kept away from the other buttons, and beside the next candidate's face.</summary>
    public static readonly Rect SaveStreak = new(13, 163, 122, 65);
    public static readonly Rect PauseButton = new(11, 116, 34, 34);
}
