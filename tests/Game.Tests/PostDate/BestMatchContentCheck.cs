namespace Zelva.Game.Tests;

/// <summary>Dialogue and animations between round and results.</summary>
sealed class BestMatchContentCheck : IContentCheck
{
    public void Check(ContentReport content)
    {
        var lines = content.Rows("decision_time_dialogue", "condition").ToList();
        foreach (var line in lines)
        {
            line.HasText();
            line.OneOf("condition", "tutorial1", "tutorial2", "", "one-match", "fail");
        }
        if (lines.Select(line => line[1]).Distinct().Count() < 5) content.Add("decision_time_dialogue: a line is needed for each of the five conditions");

        int row = 0;
        foreach (var moment in content.Rows("animations_post_date"))
        {
            if (moment.Key != $"#postDateAnim{++row:00}") moment.Add($"stands where #postDateAnim{row:00} belongs");
            if (moment.Length < 2 || moment[1] == "") moment.Add("no animation");
        }
        if (row != 11) content.Add($"animations_post_date: {row} moments in place of 11");
    }
}
