namespace Zelva.Sounds;

/// <summary>What people and Zelva utter: never words, so they need no translation.</summary>
static class Voices
{
    const double Level = -17;

    // A guest's way of speaking. The plain one is also the stand-in for the others.
    static readonly (string Type, Speaker Woman, Speaker Man)[] Types =
    [
        ("", new(205, 1.17, .16, .5, .84), new(112, 1, .1, .45, .84)),
        ("_posh", new(222, 1.19, .12, .62, .76), new(120, 1.02, .08, .6, .76)),
        ("_earthy", new(180, 1.12, .22, .35, .74), new(94, .95, .18, .36, .74)),
        ("_trendy", new(214, 1.18, .18, .56, .94), new(124, 1.03, .12, .52, .94)),
        ("_nerdy", new(232, 1.22, .1, .78, 1.01), new(134, 1.08, .08, .8, 1.01)),
    ];

    // Each mood in two takes, so that nobody says the same thing twice running.
    static readonly (string Mood, string[] Takes)[] Moods =
    [
        ("agreeing01", ["m:3>2*1.4 h m:6>2*2.6!.15", "m:2>4*1.6 h m:5>1*2.2!.15", "m:4>6*1 m:8>3*2!.15"]),
        ("agreeing02", ["ye:5>3*1 A:3>-1*2!.2", "yA:6>2*1.6 yA:4>-1*1.5!.2", "yA:4>7*1.2 yA:7>2*1.7!.15"]),
        ("agreeing03", ["o:5>3*1.4 yA:6>1*2.2!.15", "a:3>7*1.8 h a:6>1*1.8!.15"]),
        ("awkward", ["@:1>1*2.2 m:1>0*1.8!.5 . he:5>3*.6 he:4>1*.7!.25", "he:4>3*.6 he:5>3*.6!.6 . @:2>-1*2.2!.2"]),
        ("blow_kiss", ["m:3>5*1.8 wa:9>3*1.9!.1 H!.15", "m:5>7*1.4 wa:10>5*1.6!.1 H!.2"]),
        ("clenching", ["n:3>5*3.4 g@:4>1*1!.2", "i:2>4*2.6 n:4>1*2!.2"]),
        ("disappointed", ["o:5>3*1.4 o:3>-4*3.4!.1", "a:4>2*1.4 u:2>-4*3.2!.1 H!.1", "m:4>2*1.2 o:3>-3*2.6!.1"]),
        ("disdainful01", ["h m:6>0*2.4!.15", "t . t . t h@:1>-3*1.6!.2"]),
        ("disdainful02", ["i:3>5*1.2 u:5>-1*2.2!.15", "pf:0 . h@:2>-3*1.8!.2"]),
        ("distraught", ["o:7>9*1.2 no:9>4*1.8 no:7>0*2.2!.15", "a:6>8*1.2 ya:9>5*1.3 yay:6>0*2!.15"]),
        ("flutter_eyes", ["he:6>4*.6 he:9>6*.6 he:8>5*.6 h@:6>2*.8!.15", "u:4>8*1.3 he:9>6*.6 h@:7>3*.8!.15"]),
        ("happy01", ["ha:9>8*.7 ha:12>9*.9 ha:10>7*.8!.8 ha:8>5*.7!.5 h@:5>1*.8!.2", "he:7>7*.7 he:10>8*.8 he:9>6*.8!.6 he:6>3*.8!.2",
            "hA:5>9*1.1 lo:8>3*2!.15", "m:4>6*.9 h a:9>5*1.9!.15", "o:6>9*1 he:9>7*.7 he:8>4*.9!.2", "hey:5>9*1.5!.2"]),
        ("happy02", ["wu:4>12*1.6 hu:14>8*2.4!.15", "ye:6>11*1.3 A:12>6*2.4!.15", "ya:7>10*1 ha:12>9*.8 ha:10>6*.9!.2", "o:5>10*1.5 ye:11>7*1.8!.15"]),
        ("happy03", ["a:4>9*1.5 ha:11>8*.7 ha:9>5*.8!.25", "o:4>11*2 o:11>6*1.8!.15"]),
        ("incredulous", ["wa:2>11*2.4!.4", "hA:4>2*.9 hA:5>13*2!.3"]),
        ("indifferent", ["me:1>-2*2.2!.15", "m:0>-1*1.4 @:0>-3*1.6!.2"]),
        ("irritated01", ["@:1>-3*3 g!.2", "r:1>0*2 r:1>-2*3!.15", "h@:4>1*1.1 m:2>-2*2!.15"]),
        ("irritated02", ["o:4>2*1.1 ko:5>4*1 mo:4>1*1 n:1>-2*1.6!.2", "pf:0 @:2>-3*2.6!.2"]),
        ("poked", ["o:7>12*.9!.35", "hey:6>11*1.2!.3"]),
        ("questioning01", ["h m:1>9*2.8!.4", "e:2>10*2!.4"]),
        ("rolleyes", ["h@:4>-3*3.4!.06 H!.2", "a:3>1*1.2 h@:2>-4*2.8!.08"]),
        ("shocked", ["HA:6>13*.6!.05", "H o:9>14*1.6!.15"]),
        ("somethingineye", ["au:8>3*1.2 . @:4>2*.9 au:6>0*1.6!.2", "i:8>6*1.4 . au:6>1*1.8!.2"]),
        ("thinking", ["h m:2>0*2.8 m:0>4*2.6!.1", "m:1>2*2 @:2>0*1.6 m:1>-1*2.6!.1"]),
        ("whisper", ["ps . ps:0 . H!.2", "ps . hH . H!.15"]),
        ("wink", ["h m:4>10*1.7!.3", "he:5>8*.9 i:9>5*1!.2", "o:4>8*1 h m:9>5*1.3!.2", "u:3>7*1.7!.2"]),
        ("wink_kiss", ["m:6>8*1 wa:11>7*1!.1", "he:6>5*.6 m:5>7*1.2 wa:10>6*1!.1"]),
        ("worried", ["u:3>6*1.6 o:5>0*2.4!.15", "m:5>3*1.8 m:3>5*1.8 m:4>0*2!.15"]),
    ];

    /// <summary>Somebody who has been chosen hums to themselves until the choice is over.</summary>
    const string Hum = "m:4*2 m:7*2 m:9*4 m:7*2 m:4*2 m:2*4 m:4*2 m:7*2 m:12*4 m:9*2 m:7*2 m:4*4";

    // Zelva: an old lady of the stage, low and in no hurry.
    static readonly Speaker Zelva = new(158, 1.08, .13, .62, .86);

    static readonly string[] Pleased =
    [
        "m:4>6*1.6 h m:9>4*2.6!.15", "a:3>8*2.2 a:8>3*2.2!.15", "o:3>5*1.3 ho:8>6*.8 ho:7>3*1!.2", "da:4>5 la:8>7 li:11>6*2.2!.15", "m:2>3*1.4 ya:7>3*2.2!.15",
        "he:4>4*.7 he:7>6*.7 he:6>3*.9!.2", "bo:3 na:6>7 me:9>4*2!.15", "ye:5>7*1.2 ye:9>3*2!.15", "o:7>3*2 la:5 la:3>1*1.8!.15", "wu:2>6*1.6 na:8>4*2!.15",
    ];

    public static IEnumerable<Sound> All()
    {
        foreach (var (type, woman, man) in Types)
        {
            foreach (var (mood, takes) in Moods)
                for (int take = 0; take < takes.Length; take++)
                {
                    string text = takes[take];
                    int seed = take + 1;
                    yield return new("VocalBus", $"{mood}_female{type}.{seed}", () => woman.Say(text, seed), Level);
                    yield return new("VocalBus", $"{mood}_male{type}.{seed}", () => man.Say(text, seed), Level);
                }
            yield return new("VocalBus", $"selected_LOOP_female{type}.loop", () => Loop(woman), Level - 5) { IsExact = true };
            yield return new("VocalBus", $"selected_LOOP_male{type}.loop", () => Loop(man), Level - 5) { IsExact = true };
        }

        for (int i = 0; i < Pleased.Length; i++)
        {
            int take = i;
            yield return new("ZelvaVocalBus", $"zelva_pleased.{take + 1}", () => Zelva.Say(Pleased[take], take), Level - 2);
        }
        foreach (var (length, syllables) in new[] { ("short", 7), ("medium", 13), ("long", 22) })
            for (int take = 1; take <= 6; take++)
            {
                int seed = syllables * 100 + take;
                yield return new("ZelvaVocalBus", $"zelva_talk_{length}.{take}", () => Zelva.Say(Babble(syllables, seed), seed), Level - 2);
            }
    }

    static Wave Loop(Speaker speaker)
    {
        var hum = speaker.Say(Hum);
        return hum.Cut(hum.Seconds, .05);
    }

    /// <summary>Sentences in no language: the melody falls over each one, jumps at its stressed syllables, and rests between them.</summary>
    static string Babble(int syllables, int seed)
    {
        var random = new Random(seed);
        string Pick(string from) => from[random.Next(from.Length)].ToString();
        var words = new List<string>();
        for (int left = syllables; left > 0;)
        {
            int phrase = Math.Min(left <= 8 ? left : random.Next(4, 7), left);
            bool asks = random.Next(4) == 0;
            for (int i = 0; i < phrase; i++)
            {
                bool last = i == phrase - 1, stressed = i % 3 == 1;
                double tone = 6 - 6.0 * i / phrase + (stressed ? 3 : 0) + random.Next(-1, 2);
                string end = last ? $">{(asks ? tone + 6 : tone - 4):0}*1.9!.35" : stressed ? "*1.25!1" : "*.8!.9";
                words.Add($"{Pick("bdglmmnnrvwyzl")}{Pick("aaaeeiou@")}:{tone:0}{end}");
            }
            words.Add(". .");
            left -= phrase;
        }
        return string.Join(' ', words);
    }
}
