namespace Zelva.Rules;

/// <summary>The booster that a venue gives to the coming date.</summary>
public sealed class LocationEffectData
{
    public PerkType locationPerk;
}
