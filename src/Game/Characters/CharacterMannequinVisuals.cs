namespace Zelva.Game;

/// <summary>Draws a person as a plain doll: body, head and mouth. No screen uses it yet.</summary>
public sealed class CharacterMannequinVisuals : Component
{
    public Character? character;

    public void GenerateMannequin()
    {
        if (character is null) return;
        var look = new FigureLook(character);
        Owner.Size = CharacterVisualsBase.Frame;
        Owner.DestroyChildren();
        var lips = character.genderNumber == 1 ? look.LipColour : new Tint(128, 128, 128);
        foreach (var layer in (FigureLayer[])[look.Body, look.Face, new($"People/Base/{look.MouthStem}_01", lips)])
            Owner.Place(Owner.Area, new Picture(layer.Picture!) { Tint = layer.Tint.ToSKColor() });
    }
}
