namespace Brimoth;

/// <summary>An animated figure or a large picture ("Collections/Showpiece"), shown as a silhouette until it is owned.</summary>
public sealed class Showpiece : Component
{
    private const int RightAfterShadow = 1;

    private int _characterId;

    public void ShowFigure(int characterId, bool isOwned)
    {
        var holder = Node.Require("Figure");
        Node.SetActive("Picture", false);
        if (characterId != _characterId)
        {
            _characterId = characterId;
            holder.RemoveChildren();
            UIObjectCharacter.Add(holder, characterId, isUIScale: true, Node.Require<UISprite>("Shadow"), RightAfterShadow);
        }

        holder.GetBelow<UIObjectCharacter>()?.SetColor(Silhouette.ColorOf(isOwned));
    }

    /// <summary>A skin as the hero who wears it, anything else as its picture.</summary>
    public void Show(DesignLegend.Data legend)
    {
        var isOwned = LegendManager.Instance.GetLegend(legend._id) is not null;
        if (legend._characterId > 0)
        {
            ShowFigure(legend._characterId, isOwned);
            return;
        }

        _characterId = 0;
        Node.Require("Figure").RemoveChildren();
        Node.SetActive("Picture", true);
        Node.SetCollectible("Picture/Icon", legend._sprite, isOwned);
    }
}
