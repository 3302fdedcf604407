namespace Zelva.Game.Tests;

/// <summary>Checks that the tables have all three paragraphs of a letter for every couple.</summary>
sealed class LetterContentCheck : IContentCheck
{
    static readonly string[] topics = ["outfit", "facial", "interest", "guilty pleasure", "occupation", "bad habit"];

    public void Check(ContentReport content)
    {
        var percents = content.Rows("post_date_result", "Percentage").Select(row => row.Integer("Percentage", 0, 100)).ToList();
        for (int percent = 0; percent <= 100; percent++)
        {
            int nearest = percents.MinBy(other => Math.Abs(other - percent));
            if (MoodOf(nearest) != MoodOf(percent)) content.Add($"post_date_result: a couple of {percent} % gets the words for {nearest} %");
        }

        var details = content.Rows("post_date_detail", "Topic", "Is Positive").ToList();
        foreach (var detail in details) detail.OneOf("Topic", topics);
        foreach (string topic in topics)
            foreach (string positive in topic == "bad habit" ? ["no"] : new[] { "yes", "no" })
                if (!details.Exists(row => row["Topic"] == topic && row["Is Positive"] == positive))
                    content.Add($"post_date_detail: nothing for {topic}, positive: {positive}");

        var ends = content.Rows("post_date_wrap_up", "Is Positive", "Type", "Thing").ToList();
        foreach (string type in PeopleContentCheck.types.Append(""))
            foreach (string positive in new[] { "yes", "no" })
                if (!ends.Exists(row => row["Type"] == type && row["Is Positive"] == positive))
                    content.Add($"post_date_wrap_up: nothing for '{type}', positive: {positive}");

        foreach (var row in content.Rows("post_date_objects", "Country", "Dog Name", "Dog Breed", "Cat Name", "Animal", "Vehicle"))
            if (row.Length != 7) row.Add("every column needs its object");
        int objects = content.Rows("post_date_objects").Count();
        foreach (string kind in new[] { "country", "dog", "cat", "animal", "vehicle" })
            for (int i = 1; i <= objects; i++) HasPicture($"{kind}_{i:00}");
        foreach (string thing in ends.Select(end => end["Thing"]).Where(thing => thing != ""))
            if (!content.Content.Has($"Art/Letters/thing_{thing}_top.svg")) HasPicture("thing_" + thing);
        foreach (var row in content.Rows("zelva_couples_future")) row.HasText();

        void HasPicture(string name)
        {
            if (!content.Content.Has($"Art/Letters/{name}.svg")) content.Add($"the couple's photograph lacks Art/Letters/{name}.svg");
        }
    }

    static int MoodOf(int percent) => percent switch { >= 80 => 3, >= 60 => 2, > 40 => 1, _ => 0 };
}
