namespace Brimoth;

/// <summary>What the player doesn't own yet is shown by its outline alone.</summary>
public static class Silhouette
{
    private static readonly Color Dark = Util.GetColor(40, 34, 82);

    public static Color ColorOf(bool isOwned) => isOwned ? Color.White : Dark;

    public static void SetCollectible(this Node node, string path, SpriteData picture, bool isOwned)
    {
        node.SetIcon(path, picture);
        node.SetColor(path, ColorOf(isOwned));
    }
}
