using System.Numerics;

namespace Zelva.Game;

/// <summary>Page for the birthday, on a cake with the resulting star sign, and for two beliefs on yes-or-no tickets.</summary>
public sealed class CustomiseCharacterBirthdayAndBeliefs : CustomiseCharacterScreenBase
{
    static readonly Rect clothPlace = new(0, 556, 432, 212);

    Fingers[] hands = [];
    GameObject cake = null!, balloon = null!, tablecloth = null!;
    Label birthdayDayText = null!, birthdayMonthText = null!;
    Picture horoscopeImage = null!;
    Ribbon horoscopeText = null!;
    YesNoTicket horoscopeBeliefTicket = null!, vegetarianTicket = null!;
    int dateMonth = 1, dateDay = 1, horoscopeNumber;
    bool horoscopeBelief, isVegetarian;
    PartyHat? hat;

    public override Rect? PersonArea => new(92, 168, 246, 328);
    public override string PersonExpression => "laughing player";

    /// <summary>The picture of a sign, or null when there is no such sign.</summary>
    public static string? PictureOf(int sign)
    {
        if (Enum.IsDefined((Horoscope)sign)) return $"Icons/Horoscope-{(Horoscope)sign}";
        Log.Warning("error with horoscope number");
        return null;
    }

    public static string BirthdayOf(Character somebody) =>
        GameText.Fill("#birthday", ("month", Text($"#months{somebody.birthdayMonth}")), ("day", somebody.birthdayDay));

    protected override void OnAwake()
    {
        balloon = new("Balloon", Owner) { Pivot = new(.5f, .35f), Bounds = new(312, 164, 112, 190) };
        balloon.Add(new Picture("Dressing/balloon"));
        horoscopeImage = balloon.Place(new(31, 33, 50, 50), new Picture());
        horoscopeText = Owner.Place(new(318, 272, 100, 26), new Ribbon("") { Tone = Tone.Purple, TextSize = 15, Tail = 9 });

        cake = new("Cake", Owner) { Pivot = new(.5f, .95f), Bounds = new(0, 330, 432, 248) };
        cake.Add(new Picture("Dressing/cake"));
        birthdayDayText = Tier(new(110, 48, 212, 46), 32, "Day", ChangeDayDown, ChangeDayUp);
        birthdayMonthText = Tier(new(62, 136, 308, 50), 34, "Month", ChangeMonthDown, ChangeMonthUp);
        hands = [Fingers.Place(cake, 136, 24, -6, 40), Fingers.Place(cake, 296, 24, 6, 40)];
        tablecloth = Owner.Paint(clothPlace, PaintTablecloth, "Tablecloth");

        horoscopeBeliefTicket = Owner.Place(new(14, 602, 198, 70), new YesNoTicket(ToggleHoroscopeBelief), "Belief");
        vegetarianTicket = Owner.Place(new(220, 602, 198, 70), new YesNoTicket(ToggleVegetarian), "Vegetarian");

        Label Tier(Rect place, float size, string name, Action down, Action up)
        {
            var back = new RoundButton("back", down) { Tone = Tone.Paper, IsStepper = true };
            var next = new RoundButton("next", up) { Tone = Tone.Paper, IsStepper = true };
            cake.Place(place.SplitLeft(place.Height).Left, back, name + " down");
            cake.Place(place.SplitRight(place.Height).Right, next, name + " up");
            // The display font's 11 looks like "pause".
            var style = TextStyles.Display(size) with { Font = TextStyles.Black, Color = SKColors.White };
            return cake.Place(place.Inset(place.Height + 4, 0), new Label("", style.WithOutline(7, Palette.Ink).Centred().Label()), name);
        }
    }

    static void PaintTablecloth(Pen pen, SKSize size)
    {
        const int scallops = 60;
        const float width = 24, left = -scallops * width / 2 + 216;
        pen.Strip(22, 400, Palette.Rose, 0);
        string lace = Pen.Path($"M{left} 0H{left + scallops * width}V24") + string.Concat(Enumerable.Range(1, scallops).Select(i =>
        {
            float to = left + (scallops - i) * width;
            return Pen.Path($"Q{to + width / 2} 44 {to} 24");
        })) + "Z";
        pen.Shape(lace, Palette.Paper);
    }

    public override void Populate()
    {
        var (character, personality) = (customiseFlow.playerAvatar!, customiseFlow.playerAvatar!.Personality);
        customiseFlow.ShowZelvaMessage(GetZelvaHeaderKey("#zelvaCreateCharacter02"));
        // As wide as the scenery: from the side it would cover the last page at once.
        tablecloth.Bounds = clothPlace.Offset(0, clothPlace.Height);
        tablecloth.MoveTo(clothPlace.Centre, CustomiseCharacterFlow.Slide, Ease.OutCubic);
        foreach (var hand in hands) hand.Of(character);
        (dateDay, dateMonth) = (character.birthdayDay, character.birthdayMonth);
        UpdateHoroscope();
        (horoscopeBelief, isVegetarian) = (personality.horoscopeBelief, personality.isVegetarian);
        horoscopeBeliefTicket.Show(Question("#horoscopeBeliefQuestion"), horoscopeBelief);
        vegetarianTicket.Show(Question("#vegeQuestion"), isVegetarian);
    }

    public override void OnContinue()
    {
        var character = customiseFlow.playerAvatar!;
        (character.birthdayDay, character.birthdayMonth, character.horoscopeNumber) = (dateDay, dateMonth, horoscopeNumber);
        (character.Personality.isVegetarian, character.Personality.horoscopeBelief) = (isVegetarian, horoscopeBelief);
    }

    public override void Greet(CharacterVisuals person) => hat = PartyHat.PutOn(person);
    protected override void OnDisabled() => hat?.TakeOff();

    #region Day and month

    /// <summary>In a leap year, so that players can choose 29 February.</summary>
    int DaysInMonth => DateTime.DaysInMonth(2000, dateMonth);

    public void ChangeDayUp() => ChangeDay(1);
    public void ChangeDayDown() => ChangeDay(-1);
    public void ChangeMonthUp() => ChangeMonth(1);
    public void ChangeMonthDown() => ChangeMonth(-1);

    void ChangeDay(int way)
    {
        dateDay += way;
        if (dateDay < 1) dateDay = DaysInMonth;
        else if (dateDay > DaysInMonth) dateDay = 1;
        UpdateHoroscope();
        Stepped(birthdayDayText.Owner, way);
    }

    void ChangeMonth(int way)
    {
        dateMonth = (dateMonth + 11 + way) % 12 + 1;
        dateDay = Math.Min(dateDay, DaysInMonth);
        UpdateHoroscope();
        Stepped(birthdayMonthText.Owner, way);
    }

    void Stepped(GameObject value, int way)
    {
        Arrive(value, way);
        cake.Rotation = way * .7f;
        cake.TurnTo(0, .5f, Ease.OutElastic);
    }

    void UpdateHoroscope()
    {
        int before = horoscopeNumber;
        if (CharacterPersonalityHelper.SignOf(dateDay, dateMonth) is { } sign) horoscopeNumber = (int)sign;
        FillDateAndHoroscope();
        if (before == horoscopeNumber || balloon.Scale.X < 1) return;
        balloon.Scale = new(-1, 1);
        balloon.ScaleTo(Vector2.One, .4f, Ease.OutBack);
    }

    void FillDateAndHoroscope()
    {
        birthdayDayText.Text = dateDay.ToString();
        birthdayMonthText.Text = Text($"#monthsLong{dateMonth}");
        horoscopeImage.Name = PictureOf(horoscopeNumber) ?? horoscopeImage.Name;
        horoscopeText.Text = Text($"#horoscope{horoscopeNumber}");
    }

    #endregion

    #region Beliefs

    public void VegetarianUpClicked() => ToggleVegetarian();
    public void VegetarianDownClicked() => ToggleVegetarian();
    public void ToggleVegetarian() => vegetarianTicket.ChangeYesNoControl(isVegetarian = !isVegetarian);
    public void HoroscopeBeliefUpPressed() => ToggleHoroscopeBelief();
    public void HoroscopeBeliefDownPressed() => ToggleHoroscopeBelief();
    public void ToggleHoroscopeBelief() => horoscopeBeliefTicket.ChangeYesNoControl(horoscopeBelief = !horoscopeBelief);

    #endregion
}
