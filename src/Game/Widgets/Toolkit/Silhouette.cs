namespace Brimoth;

/// <summary>What the player doesn't own yet is a slate shape, which lets him guess what it is.</summary>
public static class Silhouette
{
    private static readonly Color Slate = Util.GetColor(98, 110, 172);

    public static Color ColorOf(bool isOwned) => isOwned ? Color.White : Slate;

    public static void SetCollectible(this Node node, string path, SpriteData picture, bool isOwned)
    {
        node.SetIcon(path, picture);
        node.SetColor(path, ColorOf(isOwned));
    }
}
