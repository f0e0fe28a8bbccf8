namespace Brimoth;

/// <summary>The animated figure of a boss on a guild's screen.</summary>
public static class BossFigure
{
    /// <param name="backdrop">The figure is drawn right after it.</param>
    public static void Add(Node place, int characterId, UIWidget backdrop)
    {
        var figure = UIObjectCharacter.Add(place, characterId, isUIScale: true, backdrop, renderQueueValue: 1);
        figure?.ShowShadow(false);
    }
}
