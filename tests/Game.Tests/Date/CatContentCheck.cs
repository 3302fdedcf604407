namespace Zelva.Game.Tests;

/// <summary>Every venue has places from which the cat can be seen beside the candidate.</summary>
sealed class CatContentCheck : IContentCheck
{
    public void Check(ContentReport content)
    {
        foreach (var venue in Venue.All)
        {
            int seen = PopUpCat.SpotsOf(venue.Id).Count(spot => spot.X is >= 0 and <= 4);
            if (seen < 3) content.Add($"venue_cats: {seen} places in sight at {venue.Id}");
        }
    }
}
