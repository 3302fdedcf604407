using static Zelva.Sounds.Instruments;
using static Zelva.Sounds.Wave;

namespace Zelva.Sounds;

/// <summary>Sound effects and ambience, synthesized from wood, bells, plucked strings and theatre machinery.</summary>
static class Effects
{
    const double plain = -20, soft = -26, big = -18; // levels in dB, by importance

    public static IEnumerable<Sound> All()
    {
        var made = new List<Sound>();
        void Add(string name, double level, Func<Wave> make, string bus = "SFXBus") => made.Add(new(bus, name, make, level));
        void Vary(string name, double level, params Func<Wave>[] takes)
        {
            for (int i = 0; i < takes.Length; i++) Add($"{name}.{i + 1}", level, takes[i]);
        }
        void VaryBy<T>(string name, double level, T[] variants, Func<T, int, Wave> make) =>
            Vary(name, level, [.. variants.Select((variant, i) => (Func<Wave>)(() => make(variant, i)))]);
        void Loop(string name, double level, Func<Wave> make) => made.Add(new("SFXBus", name + ".loop", make, level) { IsExact = true });
        void Paused(string name, double level, Func<Wave> make) => Add(name, level, make, "SFXPausableBus");

        // --- interface ---
        VaryBy("gui_click", soft - 2, [820.0, 780, 865], (hz, _) =>
            Wood(hz, .022).Add(Tone(.05, t => 1300 - 8000 * t).Hit(.001, .01), 0, .3));
        VaryBy("gui_type", soft - 5, [980.0, 1090, 1030, 1150, 930], (hz, i) =>
            Wood(hz, .011).Add(Noise(.03, i + 50).Filter(Pass.Band, _ => 2600, .9).Hit(.0008, .005), .004, .35));
        VaryBy("gui_back", soft - 2, [620.0, 590, 655], (hz, _) => Wood(hz, .025).Add(Wood(hz * .75, .03), .055));
        Add("gui_generic_select", soft, () => Wood(880, .02).Add(Tone(.05, t => 1500 - 9000 * t).Hit(.001, .012), 0, .4));
        Add("gui_item_select.1", soft, () => Wood(698, .03).Add(Bell(1397, .05), .01, .2));
        Add("gui_item_select.2", soft, () => Wood(784, .03).Add(Bell(1568, .05), .01, .2));
        Vary("gui_continue", soft,
            () => Wood(587, .03).Add(Wood(880, .03), .07),
            () => Wood(659, .03).Add(Wood(880, .03), .07),
            () => Wood(587, .03).Add(Wood(784, .03), .065));
        VaryBy("gui_zelva_popup", soft + 3, ["g4 d5", "a4 d5", "g4 c5", "a4 e5"], (notes, i) =>
            Song.Notes(Pizzicato, notes, .07).Add(Noise(.12, i + 2).Filter(Pass.Band, t => 900 + 8000 * t, 2).Swell(), 0, .15));
        VaryBy("gui_transition", plain, ["c5 e5 g5 a5 d6 e6 g6", "a4 c5 e5 g5 a5 d6 e6", "d5 f5 a5 c6 e6 f6 a6"], (notes, _) =>
            Swish(.9, 350, 2600).Add(Song.Notes(Harp, notes, .08, .8), .15, .9).Add(Thud(90), .85, .5));
        Add("menu_move", soft, () => Swish(.45, 400, 1800));
        Add("kick_client", plain, () => Swish(.35, 1600, 400).Add(Door(), .25));
        Add("add_coins", plain, () => Coins(7, 5));
        Add("remove_coins", plain, () => Coins(4, 9).Add(Song.Notes(Pizzicato, "g4 c4", .1), .12, .7));
        Add("sfx_volume_changed", plain, () => Song.Notes(Marimba, "g5 c6", .08));
        Add("music_volume_changed", plain, () => Song.Notes(Vibraphone, "c5+e5+g5+b5", .3, .8), "MusicBus");
        Add("vox_volume_changed", plain, () => new VoiceSynth(205, 1.17, .16, .5).Say("la:4 la:7>5*1.6!.2"), "VocalBus");

        // In sync with the hearts.
        Loop("loading_heartbeat", soft - 4, () =>
            Of(1.5, _ => 0).Add(Thud(88)).Add(Thud(76), .24, .7).Filter(Pass.Low, _ => 420).Cut(1.5));

        // --- the round ---
        Paused("date_count_in", plain - 3, () =>
            new Song(120, "C", 2).Beat(Drum.Rim, "x...x...").Beat(Drum.Snare, "....o.xx", .7).Beat(Drum.Tom, ".....oxX", .6)
                .Once(.2).Mono());
        Wave Right(string tune, string bells) => Song.Notes(Vibraphone, tune, .09, .8).Add(Song.Notes(Bells, bells, .09), .02, .3);
        // Rises with the streak. Varied, as each is heard often.
        Vary("correct_choice", plain,
            () => Right("e5+g5 c6+e6", "g6 c7"),
            () => Right("c5+e5 g5+c6", "e6 g6"),
            () => Right("g5 e5+g5 c6", "e6 c7"),
            () => Right("c5+g5 a5+c6", "c7 a6"));
        Vary("correct_choice_2", plain,
            () => Right("g5+b5 d6+f6", "b6 d7"),
            () => Right("f5+a5 d6+f6", "a6 d7"),
            () => Right("b5 g5+b5 d6", "d7 b6"),
            () => Right("f5+b5 c6+e6", "c7 e7"));
        Vary("correct_choice_3", plain,
            () => Right("g5 c6+e6 e6+g6", "c7 e7"),
            () => Right("a5 c6+e6 e6+a6", "c7 e7"),
            () => Right("e6 c6+e6 c6+g6", "e7 c7"),
            () => Right("b5 d6+e6 e6+g6", "d7 e7"));
        Vary("correct_choice_4", plain, () => Right("g5 b5 d6+g6 f6+b6", "g6 b6 d7"), () => Right("c6 e6 g6+c7 e6+g6", "g6 c7 e7"));
        Vary("incorrect_choice", plain,
            () => Song.Notes(Bassoon, "eb3 - d3 - -", .09, .2, 0).Add(Thud(80), 0, .4),
            () => Song.Notes(Bassoon, "f3 - db3 - -", .09, .2, 0).Add(Thud(76), 0, .4),
            () => Song.Notes(Bassoon, "d3 eb3 b2 - -", .09, .2, 0).Add(Thud(84), 0, .4));
        Vary("topic_great", plain,
            () => Song.Notes(Celesta, "c5 e5 g5 c6 e6", .06),
            () => Song.Notes(Celesta, "e5 g5 c6 e6 g6", .06),
            () => Song.Notes(Celesta, "g5 e5 g5 c6 g6", .06));
        Vary("topic_good", plain,
            () => Song.Notes(Celesta, "e5 g5 c6", .07),
            () => Song.Notes(Celesta, "g5 c6 e6", .07),
            () => Song.Notes(Celesta, "d5 g5 b5", .07));
        Vary("topic_neutral", soft,
            () => Song.Notes(Celesta, "g5", .1),
            () => Song.Notes(Celesta, "a5", .1),
            () => Song.Notes(Celesta, "d5", .1));
        Vary("topic_poor", plain,
            () => Song.Notes(Pizzicato, "eb5 c5", .1),
            () => Song.Notes(Pizzicato, "d5 bb4", .1),
            () => Song.Notes(Pizzicato, "f5 c5", .1));
        Vary("topic_bad", plain,
            () => Song.Notes(Pizzicato, "eb4+gb4 c4+eb4 a3+c4", .1),
            () => Song.Notes(Pizzicato, "f4+ab4 d4+f4 b3+d4", .1),
            () => Song.Notes(Pizzicato, "gb4+c5 eb4+a4 c4+gb4", .1));
        // Three at once.
        VaryBy("stop_wheel", soft - 7, [520.0, 480, 565], (hz, _) => Wood(hz, .025).Add(Thud(hz * .27), 0, .4));
        VaryBy("time_added", plain, ["c5 g5 c6", "e5 g5 d6", "g5 c5 e6"], (notes, _) =>
            Clockwork(8).Add(Song.Notes(Vibraphone, notes, .08), .1, .8));
        Add("difficulty_up", plain, () =>
            Song.Notes(Strings, "c4+eb4+gb4 - c#4+e4+g4 - d4+f4+ab4 - - -", .11, .5, 0).Add(Thud(70), .65, .5));
        Add("difficulty_up_lamp", soft, () => Wood(1200, .012).Add(Tone(.12, _ => 2600, Wave.Soft).Hit(.002, .03), .005, .3));
        Add("perk_expired", plain, () => Song.Notes(Clarinet, "e5 c5 a4 f4 - -", .1, .3, 0).Add(Air(.5), .4, .3));
        Add("insight_mode_activate", big, () =>
            Song.Notes(Harp, "c4 e4 g4 b4 d5 e5 g5 b5 d6 e6 g6 b6", .09, 2.1, 1.5).Add(Shimmer(3.2, 4), 0, .5).Cut(3.2, 1));
        Add("restore_streak", plain, () =>
            Song.Notes(Harp, "c4 d4 e4 g4 a4 c5 d5 e5 g5 a5 c6", .04).Backwards().Cut(.7)
                .Add(Song.Notes(Vibraphone, "c5+e5+g5 c6", .1), .65));
        Add("auto_reveal_information", plain, () => Paper(5).Add(Song.Notes(Celesta, "c5 d5 e5 g5 a5", .1), .05, .8));
        Add("date_over", big, () =>
            Song.Notes(TubularBells, "c4+c5", .6, 2.2, 2).Add(Song.Notes(Brass, "g4+c5 - g4+c5 e5+g5+c6 - - -", .13, .6, 0), .1, .7));
        Add("date_score_popup", plain, () =>
            Tone(.25, t => 300 + 900 * t, Wave.Soft).Hit(.01, .1).Add(Song.Notes(Vibraphone, "c5+g5 e5+c6 g5+e6", .12, 1.4), .12)
                .Add(Applause(3, 12, 8), .35, .3));
        Add("date_score_rotate", soft, () => Swish(.6, 500, 2500).Add(Song.Notes(Bells, "c6 g6", .1), .3, .25));

        // --- pickups, which stop in a pause ---
        for (int i = 0; i < 3; i++)
        {
            var (take, hz) = (i + 1, 620 - 55 * i);
            Paused($"fly_by.{take}", soft - 3, () =>
                Shimmer(4.6, 8 + take)
                    .Add(Tone(4.6, t => hz + 60 * Sine(t * 2.2), Wave.Soft).Shape(t => .3 + .3 * Sine(t * 9)), 0, .12).Swell(.7));
        }
        Paused("coin_catch.1", plain, () => Bell(1568, .1).Add(Bell(2349, .22), .06));
        Paused("coin_catch.2", plain, () => Bell(1760, .1).Add(Bell(2637, .22), .06));
        Paused("pearl_pre_fly", soft, () => Tone(.35, t => 500 + 1400 * t * t).Swell(1.5).Add(Bell(1976, .2), .28, .5).Reverb(.3));
        Paused("pearl_fly_swoosh", soft, () => Swish(.7, 700, 3200).Add(Shimmer(.7, 2), 0, .3));
        Paused("cat_meow.1", plain, () => Cat.Say("mi:4>9*1.3 a:10>11*1.6 u:10>3*2!.15", 1));
        Paused("cat_meow.2", plain, () => Cat.Say("m:2>5*.8 e:8>12*1 a:12>8*1.8 u:7>1*1.8!.15", 2));
        Paused("cat_meow.3", plain, () => Cat.Say("r:2>5*1.2 i:6>11*1.2 a:11>7*1.1!.2", 3));

        // --- after the round ---
        Add("best_match_header_slide_in", plain, () => Swish(.3, 500, 2200).Add(Song.Notes(Vibraphone, "g4+d5", .1), .22, .8));
        Add("best_match_appear", plain, () => Swish(.4, 400, 2400).Add(Song.Notes(Harp, "c4 g4 c5 e5 g5", .05), .15));
        Add("best_match_insights_available", plain, () => Song.Notes(Celesta, "b5 e6 g6", .09).Add(Shimmer(.8, 5), 0, .3));
        Add("yes_no_slapdown", big, () => Slap().Add(Thud(75), .005));
        Add("final_choice_correct", big, () =>
            Song.Notes(Brass, "c5+e5+g5 . c5+e5+g5 f5+a5+c6 - g5+c6+d6 c5+e5+g5+c6 - - - -", .12, .6, 0)
                .Add(Song.Notes(Bells, "c6 e6 g6 c7", .08), .72, .3));
        Add("final_choice_incorrect", plain, () => Song.Notes(Trombone, "e4 - - eb4 - - d4 - - db4 - - - - -", .11, .3, 0));
        Add("final_choice_applause01", plain - 2, () => Applause(2.6, 26, 1));
        Add("final_choice_applause02", plain, () => Applause(3.6, 60, 2).Add(Cheer(), .2, .35));
        Vary("best_match_camera_swoosh", plain, () => Swish(.6, 250, 1700), () => Swish(.6, 300, 1450), () => Swish(.6, 220, 1950));
        // Eight in a row.
        VaryBy("result_slide_in", soft - 3, [0, 1, 2, 3], (step, _) =>
            Swish(.42, 380 + 40 * step, 1350 + 170 * step).Add(Wood(440 * Math.Pow(2, step / 6.0), .02), .3, .3));
        Add("result_score_appear", plain, () => Song.Notes(Marimba, "c5+g5", .1));
        VaryBy("result_multiplier_up", plain, ["g5 c6", "e5 a5", "a5 d6"], (notes, _) => Song.Notes(Xylophone, notes, .06));
        Add("result_multiplier_bonus", big, () =>
            Song.Notes(Brass, "g4+c5 g4+c5 c5+e5+g5 - -", .1, .4, 0).Add(Song.Notes(Bells, "g6 c7", .08), .2, .3));
        Add("result_fly", plain, () => Swish(.4, 600, 3000).Add(Song.Notes(Harp, "g5 c6", .05), .25, .4));
        Loop("result_score_increment", soft, () => Ticking(1.2, 20, 1050, 1400));
        Add("result_score_finish", plain, () => Song.Notes(Vibraphone, "c5+e5+g5+c6", .2, 1.1).Add(Coins(3, 2), 0, .3));
        Vary("final_results_slide", plain - 3,
            () => Swish(.45, 350, 1800).Add(Thud(100), .38, .4),
            () => Swish(.42, 420, 1500).Add(Thud(92), .36, .4),
            () => Swish(.48, 320, 2000).Add(Thud(108), .4, .4));
        Vary("final_results_item_appear", plain,
            () => Song.Notes(Marimba, "e5 a5", .06),
            () => Song.Notes(Marimba, "g5 c6", .06),
            () => Song.Notes(Marimba, "d5 g5", .06));
        Loop("final_results_xp_up", soft, () => Ticking(1.2, 16, 780, 1170));

        // --- the couple's future ---
        Vary("letter_slapdown", plain,
            () => Slap().Filter(Pass.Low, _ => 2600).Add(Paper(2), .03, .5),
            () => Slap().Filter(Pass.Low, _ => 2100).Add(Paper(3), .02, .5));
        Add("letter_compatibility_up", plain, () =>
            Song.Notes(Marimba, "c3 d3 e3 g3 a3 c4 d4 e4 g4 a4 c5 d5 e5 g5 a5 c6 d6 e6 g6 a6", .1, .4, .2));
        Add("letter_star_1", plain, () => Star(0));
        Add("letter_star_2", plain, () => Star(1));
        Add("letter_star_3", big, () => Star(2));
        Add("letter_star_fly", plain, () => Swish(.6, 700, 3000).Add(Shimmer(.8, 6), 0, .5));
        // Glass jar.
        Vary("star_bank", soft + 3,
            () => Bell(2093, .09).Add(Bell(1760, .07), .07, .6).Add(Bell(2349, .05), .15, .3),
            () => Bell(2093, .09).Add(Bell(2349, .07), .06, .6).Add(Bell(1568, .05), .14, .3));
        Add("star_bar_1", plain, () => Star(0));
        Add("star_bar_2", plain, () => Star(1));
        Add("star_bar_3", plain, () => Star(2));
        Add("star_bar_max", big, () => Star(2).Add(Song.Notes(Brass, "c5+e5 e5+g5 g5+c6 - - -", .13, .6, 0), .15, .8));

        // --- levels and prizes ---
        Add("player_level_up", big, () =>
            Song.Notes(Brass, "c4+e4+g4 - c4+e4+g4 c4+e4+g4 f4+a4+c5 - g4+c5+d5 - c5+e5+g5 - - - -", .12, .8, 0)
                .Add(Song.Notes(Bells, "c6 e6 g6 c7", .1), .95, .35));
        Add("level_up_appear", big, () => Roll(.7).Add(Song.Notes(Brass, "g4+c5+d5 c5+e5+g5 - - -", .16, .6, 0), .65));
        Add("level_up_item_fly", plain, () => Swish(.7, 400, 2600).Add(Song.Notes(Harp, "c5 e5 g5 c6", .07), .3, .5));
        Add("level_up_level_change", plain, () => Song.Notes(Vibraphone, "g4+c5 c5+e5+g5", .12, 1).Add(Thud(90), 0, .4));
        Add("level_up_pulse", soft, () => Thud(70).Add(Thud(62), .16, .7).Add(Bell(1047, .15), 0, .1));
        Add("level_up_unlock", big, () => Lock().Add(Song.Notes(Celesta, "g5 a5 d6 g6", .07, 1), .3));
        Vary("reward_move", plain, () => Swish(.65, 400, 2400), () => Swish(.6, 450, 2100), () => Swish(.7, 360, 2600));
        Vary("reward_move_fast", plain - 2, () => Swish(.35, 600, 3000), () => Swish(.32, 680, 2700), () => Swish(.38, 540, 3200));
        Vary("reward_move_complete", plain,
            () => Song.Notes(Marimba, "c5+e5", .05).Add(Bell(2093, .12), .02, .3),
            () => Song.Notes(Marimba, "e5+g5", .05).Add(Bell(2349, .12), .02, .3),
            () => Song.Notes(Marimba, "c5+g5", .05).Add(Bell(2637, .12), .02, .3));
        // A dozen in a row.
        VaryBy("reward_land", soft - 2, [1568.0, 1760, 2093, 1397, 1175], (hz, i) =>
            Wood(hz / 2, .014).Add(Bell(hz, .045), .004, .45));
        Add("reward_bulge", plain, () =>
            Tone(.28, t => 220 + 500 * Math.Sin(Math.PI * t / .28), Wave.Soft).Swell().Add(Song.Notes(Celesta, "c6", .1), .12, .4));
        Add("announce_appear", big, () =>
            Song.Notes(Trumpet, "g4 g4 c5 e5 - c5 g5 - - -", .11, .6, 0).Add(Song.Notes(Strings, "c4+e4+g4 - - - -", .22, .5, 0), 0, .4));
        Loop("announce_reward_tick_up", soft, () => Ticking(1.2, 18, 1320, 1760));
        Add("announce_reward_end", plain, () => Song.Notes(Vibraphone, "e5+g5+c6", .15, 1).Add(Coins(4, 6), .02, .4));

        // --- missions ---
        Add("ticket_tear", plain, () => Ripping(.22));
        Add("ticket_stamp", plain, () => Wood(210, .05).Add(Thud(82), .004).Add(Slap().Filter(Pass.Low, _ => 1600), .002, .5));
        Vary("ticket_pin", soft,
            () => Wood(690, .018).Add(Paper(1), 0, .25),
            () => Wood(740, .018).Add(Paper(1), 0, .25),
            () => Wood(655, .018).Add(Paper(1), 0, .25));

        // --- the prop store ---
        Vary("prop_land", soft,
            () => Wood(430, .022).Add(Thud(120), 0, .45),
            () => Wood(470, .022).Add(Thud(128), 0, .45),
            () => Wood(405, .022).Add(Thud(114), 0, .45));
        Add("sheet_lift", soft, () => Noise(.38, 33).Filter(Pass.Band, t => 900 + 2400 * t, .9).Shape(t => .5 + .4 * Sine(t * 21)).Swell());

        // A film projector behind the audience.
        Loop("film_running", soft - 8, Projector);

        // --- the dressing room ---
        VaryBy("drawer_open", soft, [310.0, 285, 335], (hz, i) =>
            Noise(.13, i + 80).Filter(Pass.Band, t => 500 + 2600 * t, 1.4).Swell(1.4).Peak(.35).Add(Wood(hz, .03), .1));
        VaryBy("hook_swing", soft, [2480.0, 2620, 2330], (hz, _) =>
            Wood(880, .012).Add(Bell(hz, .05), .01, .3).Add(Bell(hz * 1.06, .04), .13, .16));
        VaryBy("dressed", soft + 3, ["e5 a5", "g5 b5", "d5 g5"], (notes, i) =>
            Noise(.3, i + 90).Filter(Pass.Band, t => 1200 + 3000 * t, .9).Swell(.8).Peak(.3).Add(Song.Notes(Celesta, notes, .08), .14, .8));

        // --- the heartscope: valves and clockwork, its printer, and its verdict ---
        Loop("heartscope_working", soft - 1, Valves);
        Add("heartscope_print", soft + 2, Printer);
        Add("heartscope_good", plain, () =>
            Song.Notes(Vibraphone, "e5+g5 g5+c6 c6+e6", .11, 1).Add(Song.Notes(Harp, "c5 e5 g5 c6", .05), 0, .5));
        Add("heartscope_poor", plain, () =>
            Song.Notes(Vibraphone, "e5+g5 eb5+gb5", .16, .8).Add(Song.Notes(Bassoon, "c4 - b3 - -", .12, .3, 0), .05, .7));

        // --- prize wheel ---
        Add("wheel_appear", plain, () => Swish(.6, 250, 1400).Add(Ratchet(9, .055, .01), .1, .5).Add(Thud(85), .62, .6));
        Add("wheel_start", plain, () => Ratchet(12, .07, -.003).Add(Swish(.8, 300, 2000), 0, .6));
        // A fast wheel clicks, a slow one knocks, with variations. Brushes on a drum play underneath.
        VaryBy("wheel_click", soft, [1900.0, 1790, 2010, 1850], (hz, i) =>
            Wood(hz, .008).Add(Noise(.02, i + 1).Filter(Pass.High, _ => 3000).Hit(.0005, .003), 0, .4));
        VaryBy("wheel_knock", soft + 4, [830.0, 790, 860], (hz, i) =>
            Wood(hz, .03).Add(Wood(2050 - 60 * i, .01), 0, .5).Add(Thud(150), .002, .45));
        Loop("wheel_suspense", soft - 2, () => Stir(3).Loop(.5, 60 * .034));
        Add("wheel_result_success", plain, () => Song.Notes(Vibraphone, "c5 e5 g5 c6", .08, 1));
        Add("wheel_result_fabulous", big, () =>
            Song.Notes(Vibraphone, "c5 e5 g5 c6 e6 g6", .07, 1)
                .Add(Song.Notes(Brass, "c5+e5+g5 - f5+a5+c6 e5+g5+c6 - - -", .12, .6, 0), .3));
        Add("wheel_result_jackpot", big, () =>
            Roll(.5).Add(Song.Notes(Brass, "c5+e5 c5+e5 c5+e5 g5+c6 - e5+g5 g5+c6+e6 - - - - -", .12, .8, 0), .4)
                .Add(Coins(26, 4), .9, .5).Add(Applause(2.4, 40, 5), 1, .3));
        Add("gui_wheel_outcome_fail", plain, () => Song.Notes(Bassoon, "g3 - gb3 - f3 - - -", .1, .3, 0));

        // --- the town ---
        Add("map_select_location", plain, () => Wood(660, .03).Add(Song.Notes(Pizzicato, "c5+g5", .1), .02, .8));
        Add("map_build_location", big, () => Hammer().Add(Thud(65), .55).Add(Song.Notes(Bells, "c6 g6", .1), .6, .3));
        Add("map_new_plot", plain - 1, () => Air(.8).Backwards().Add(Song.Notes(Harp, "g4 c5 d5 g5", .07), .25).Add(Thud(105), .5, .35));
        Add("map_level_up", big, () =>
            Song.Notes(Harp, "c4 e4 g4 c5 e5 g5 c6", .05).Add(Song.Notes(Brass, "c5+e5+g5 - - -", .15, .5, 0), .32, .7));
        Add("map_tower_expand_buildup", plain, () =>
            Rumble(4.4).Add(Ratchet(38, .11, -.001), 0, .35)
                .Add(Song.Notes(Strings, "c3+g3 - - - d3+a3 - - - e3+b3 - - - f3+c4 - - - g3+d4 - - - - -", .19, .4, 0), 0, .8));
        Add("map_tower_expand_complete", big, () =>
            Thud(55).Add(Song.Notes(TubularBells, "c5+g5", .4, 2, 1.6), 0, .6)
                .Add(Song.Notes(Brass, "c4+g4+c5 - e4+c5+e5 - g4+c5+g5 - - - -", .12, .7, 0), .08));

        // --- yay or nay ---
        for (int i = 0; i < 3; i++) // fits the animation
        {
            int take = i;
            Paused($"open_curtains.{take + 1}", soft + 1, () =>
                Noise(.42, take + 4).Filter(Pass.Band, t => 700 + 60 * take + 2200 * t, 1).Shape(t => .6 + .4 * Sine(t * 21))
                    .Swell(.7).Add(Ratchet(7, .05, 0), 0, .25));
        }
        // Ten in a row.
        (int, string, string)[] votes =
            [(1, "c5+e5 g5+c6", "eb4+a4 c4+gb4"), (2, "d5+f5 a5+d6", "f4+b4 d4+ab4"), (3, "e5+g5 g5+e6", "d4+ab4 b3+f4")];
        foreach (var (take, yay, nay) in votes)
        {
            Paused($"choose_yay.{take}", plain, () =>
                Song.Notes(Marimba, yay, .08).Add(Song.Notes(Xylophone, yay, .08), 0, .4).Add(Clap(3), .08, .2));
            Paused($"choose_nay.{take}", plain - 2, () => Song.Notes(Pizzicato, nay, .1).Add(Thud(90), .1, .5));
        }
        Paused("voting_finished", big, () =>
            Song.Notes(Brass, "c5+e5 d5+f5 e5+g5 - c5+g5+c6 - - -", .12, .6, 0).Add(Applause(1.8, 24, 7), .4, .3));
        Add("result_total_up", plain, () => Song.Notes(Xylophone, "c5 e5 g5", .07).Add(Thud(100), 0, .3));
        Loop("results_votes_up", soft, () => Ticking(1.2, 14, 620, 930));
        Loop("results_xp_up", soft, () => Ticking(1.2, 16, 780, 1170));
        return made;
    }

    static readonly VoiceSynth Cat = new(430, 1.75, .12, .7);

    // --- components ---

    /// <summary>Whoosh: filtered noise, brightest in the middle.</summary>
    static Wave Swish(double seconds, double low, double high)
    {
        return Noise(seconds, 11).Filter(Pass.Band, Hz, 1.1).Filter(Pass.Band, Hz, 1.1).Swell(.9).Peak(.4);

        double Hz(double t) => low + (high - low) * Math.Sin(Math.PI * t / seconds);
    }

    static Wave Air(double seconds) => Noise(seconds, 5).Filter(Pass.Band, t => 2600 - 2000 * t / seconds, 1.2).Hit(.02, seconds / 3).Peak(.5);
    static Wave Thud(double hz) => Tone(.35, t => hz * (1 + .8 * Math.Exp(-t * 40))).Hit(.002, .09)
        .Add(Noise(.04, 8).Filter(Pass.Low, _ => 700).Hit(.001, .01), 0, .5);
    static Wave Slap() => Noise(.2, 6).Filter(Pass.Low, t => 6500 * Math.Exp(-t * 18) + 300).Hit(.0008, .03);
    static Wave Clap(int seed) => Noise(.14, seed).Filter(Pass.Band, _ => 900 + seed * 97 % 900, 1.6).Hit(.0008, .018);
    static Wave Door() => Wood(140, .07).Add(Slap(), .01, .5).Add(Wood(95, .1), .09);
    static Wave Lock() => Wood(1300, .012).Add(Wood(820, .03), .08).Add(Bell(2600, .04), .09, .2);

    static Wave Coins(int count, int seed)
    {
        var random = new Random(seed);
        var wave = Bell(2093, .1);
        for (int i = 1; i < count; i++)
            wave = wave.Add(Bell(1900 + random.Next(700), .09), i * .045 + random.NextDouble() * .015, .9 - .5 * i / count);
        return wave.Reverb(.2);
    }

    /// <summary>Small bells at random times and pitches.</summary>
    static Wave Shimmer(double seconds, int seed)
    {
        var random = new Random(seed);
        double[] scale = [2093, 2349, 2637, 3136, 3520, 4186];
        var wave = new Wave([]);
        for (double t = 0; t < seconds - .3; t += .05 + random.NextDouble() * .05)
            wave = wave.Add(Bell(scale[random.Next(scale.Length)], .12), t, .3 + .5 * random.NextDouble());
        return wave.Cut(Math.Min(seconds, wave.Seconds), .2).Peak(.7);
    }

    static Wave Paper(int sheets)
    {
        var wave = new Wave([]);
        for (int i = 0; i < sheets; i++)
            wave = wave.Add(Noise(.11, i + 20).Filter(Pass.Band, t => 2300 + 16000 * t, 1).Shape(t => .5 + .5 * Sine(t * 55)).Swell(.6), i * .1);
        return wave;
    }

    /// <summary>Tearing paper, faster and faster.</summary>
    static Wave Ripping(double seconds)
    {
        var wave = Noise(seconds, 61).Filter(Pass.Band, t => 1900 + 2600 * t / seconds, .8).Shape(t => .3 + .5 * t / seconds).Swell(.5);
        for (int i = 0; i < 12; i++)
            wave = wave.Add(Noise(.02, i + 70).Filter(Pass.High, _ => 2200).Hit(.0006, .004), seconds * Math.Sqrt(i / 12.0), .8);
        return wave.Peak(.7);
    }

    static Wave Clockwork(int ticks) =>
        Enumerable.Range(0, ticks).Aggregate(new Wave([]), (w, i) => w.Add(Wood(i % 2 == 0 ? 2100 : 1700, .008), i * .05, .35 + .05 * i));

    /// <summary>Clicks whose distance grows (or shrinks) by `more` each time.</summary>
    static Wave Ratchet(int clicks, double apart, double more)
    {
        var wave = new Wave([]);
        double at = 0;
        for (int i = 0; i < clicks; i++, at += Math.Max(apart + more * i, .02)) wave = wave.Add(Wood(1500 + i % 3 * 90, .009), at, .8);
        return wave;
    }

    /// <summary>Ticking counter, as a seamless loop.</summary>
    static Wave Ticking(double seconds, int ticks, double low, double high)
    {
        var wave = Of(seconds, _ => 0);
        for (int i = 0; i < ticks; i++)
        {
            double hz = i % 4 == 3 ? high : low + (high - low) * (i % 4) / 8;
            var tick = Wood(hz, .012).Add(Bell(high * 2, .02), 0, .12).Cut(seconds / ticks * .95, .004);
            wave = wave.Add(tick, i * seconds / ticks);
        }
        return wave.Cut(seconds, .001);
    }

    /// <summary>Brush roll of constant loudness.</summary>
    static Wave Stir(double seconds)
    {
        var wave = new Wave([]);
        for (int i = 0; i * .034 < seconds; i++)
            wave = wave.Add(Noise(.08, i % 60 + 40).Filter(Pass.Band, _ => 1900, .7).Hit(.004, .02), i * .034, i % 2 == 0 ? 1 : .8);
        return wave.Peak(.8);
    }

    static Wave Roll(double seconds)
    {
        var wave = new Wave([]);
        for (int i = 0; i * .034 < seconds; i++)
        {
            var beat = Noise(.09, i).Filter(Pass.Band, _ => 1500, .8).Hit(.001, .022).Add(Thud(180), 0, .5);
            wave = wave.Add(beat, i * .034, .25 + .75 * i * .034 / seconds);
        }
        return wave.Peak(.8);
    }

    static Wave Hammer() => Wood(420, .05).Add(Slap(), 0, .5)
        .Add(Wood(440, .05), .17).Add(Slap(), .17, .5)
        .Add(Wood(400, .05), .34).Add(Slap(), .34, .5);

    static Wave Projector()
    {
        var wave = Of(1, _ => 0);
        for (int i = 0; i < 18; i++)
        {
            var rattle = Noise(.03, i % 3 + 130).Filter(Pass.Band, _ => 1500, .8).Swell(.6);
            wave = wave.Add(Wood(i % 2 == 0 ? 610 : 560, .007).Add(rattle, 0, .5), i / 18.0);
        }
        return wave.Cut(1, .002);
    }

    static Wave Valves()
    {
        var wave = Ticking(1.2, 12, 420, 560);
        for (int i = 0; i < 6; i++)
        {
            double low = 260 + 40 * (i * 5 % 6);
            wave = wave.Add(Tone(.14, t => low + 900 * t).Swell(), i * .2 + .03, .3);
        }
        return wave.Cut(1.2, .002);
    }

    static Wave Printer()
    {
        var wave = new Wave([]);
        for (int i = 0; i < 22; i++)
        {
            var paper = Noise(.03, i + 100).Filter(Pass.Band, _ => 3000, .8).Swell();
            wave = wave.Add(Wood(i % 2 == 0 ? 1250 : 1130, .006).Add(paper, 0, .4), i * .0412);
        }
        return wave;
    }

    static Wave Rumble(double seconds) => Noise(seconds, 9).Filter(Pass.Low, t => 120 + 50 * t, 1.2).Shape(t => .4 + .6 * t / seconds).Peak(.5);

    static Wave Star(int height)
    {
        var (notes, bell) = height switch { 0 => ("c5 g5 c6", 1047), 1 => ("e5 a5 e6", 1319), _ => ("g5 c6 e6 g6 c7", 1568) };
        return Song.Notes(Celesta, notes, .07, 1).Add(Bell(bell, .4), .14, .25);
    }

    /// <summary>Applause: `people` clap, each at their own pace, and stop one by one.</summary>
    static Wave Applause(double seconds, int people, int seed)
    {
        var random = new Random(seed);
        var hands = Enumerable.Range(1, 12).Select(Clap).ToArray();
        var sum = new float[(int)((seconds + .3) * Rate)];
        for (int p = 0; p < people; p++)
        {
            var hand = hands[p % hands.Length].Data;
            double pace = .17 + random.NextDouble() * .12, strength = .3 + random.NextDouble() * .7;
            double end = seconds * (.55 + .45 * random.NextDouble());
            for (double t = random.NextDouble() * .35; t < end; t += pace * (.92 + random.NextDouble() * .16))
                for (int i = 0, at = (int)(t * Rate); i < hand.Length && at + i < sum.Length; i++) sum[at + i] += (float)(hand[i] * strength);
        }
        return new Wave(sum).Reverb(.4, .9).Peak(.9);
    }

    static Wave Cheer()
    {
        var wave = new Wave([]);
        for (int i = 0; i < 7; i++)
        {
            var voice = i % 2 == 0 ? new VoiceSynth(210 + i * 9, 1.17, .2) : new VoiceSynth(120 + i * 8, 1, .2);
            wave = wave.Add(voice.Say("wu:6>13*2 u:13>7*4!.1", i), i * .07, .5);
        }
        return wave.Reverb(.5, .8).Peak(.7);
    }

    // --- places ---

    /// <summary>The lobby: people talk in the next room, and a long-case clock ticks.</summary>
    public static Wave Lobby()
    {
        const double seconds = 24, ring = 1;
        var random = new Random(3);
        var wave = Of(seconds + ring * 2, _ => 0).Add(Noise(seconds + ring * 2, 31).Filter(Pass.Low, _ => 260), 0, .10);
        for (int i = 0; i < 60; i++)
        {
            var voice = i % 2 == 0 ? new VoiceSynth(190 + random.Next(50), 1.17) : new VoiceSynth(105 + random.Next(30), 1);
            var talk = voice.Say(string.Join(' ', Enumerable.Range(0, 5 + random.Next(6)).Select(_ => Syllable())), i);
            double at = random.NextDouble() * (seconds - talk.Seconds) + ring;
            wave = wave.Add(talk.Filter(Pass.Low, _ => 620), at, .12 + .1 * random.NextDouble());
        }
        for (int i = 0; i < seconds + ring; i++) wave = wave.Add(Wood(i % 2 == 0 ? 900 : 720, .02).Filter(Pass.Low, _ => 1800), ring + i, .1);
        return wave.Reverb(.5, .9).Loop(ring, seconds);

        string Syllable() => $"{"bdlmnrw"[random.Next(7)]}{"aeou@"[random.Next(5)]}:{random.Next(7)}";
    }

    /// <summary>Outside at night: a little wind, and crickets in turns.</summary>
    public static Wave Evening()
    {
        const double seconds = 20, before = 1;
        var wave = Noise(seconds + 2, 41).Filter(Pass.Low, t => 420 + 160 * Sine((t - before) / seconds * 2), .8)
            .Shape(t => .6 + .25 * Sine((t - before) / seconds * 3));
        foreach (var (hz, every, start, strength) in new[] { (4300.0, 1.25, 0.0, .035), (3900.0, 2.0, .7, .025), (4650.0, 2.5, 1.6, .02) })
            for (double at = start; at < seconds + 1; at += every)
                for (int i = 0; i < 4; i++) wave = wave.Add(Tone(.045, _ => hz).Swell(), at + i * .062, strength);
        return wave.Loop(before, seconds);
    }
}
