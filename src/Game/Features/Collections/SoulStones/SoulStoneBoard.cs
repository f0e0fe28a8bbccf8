using System.Numerics;

namespace Brimoth;

/// <summary>The board of draggable soul stones. A drop on an equal stone merges the two; a drop on "Delete" asks to delete it.</summary>
public sealed class SoulStoneBoard : Component
{
    private const int DepthsOfCard = 3;

    /// <summary>Summoned stones land within this share of the board's size from its middle.</summary>
    private const float LandingReach = 0.4f;

    private readonly OrderedDictionary<long, SoulStoneCard> _cardList = [];
    private Action<List<SoulStone>> _merge = null!;

    private static SoulStoneManager Stones => SoulStoneManager.Instance;

    private Vector2 Size => Node.Require<Collider>().Size.AsVector2();

    private Collider DeleteArea => Node.Require<Collider>("Delete");

    /// <param name="merge">Gets the dropped stone and the one below it.</param>
    public void Init(Action<List<SoulStone>> merge)
    {
        _merge = merge;
        foreach (var stone in Stones.GetList().Values)
        {
            MakeStoneCard(stone);
        }

        UpdateDepth();
    }

    /// <summary>New stones fly in from that place of the screen.</summary>
    public void Throw(List<SoulStone> stones, Vector3 worldPosition)
    {
        foreach (var card in stones.Select(MakeStoneCard))
        {
            card.Throw(worldPosition, card.Node.Position);
        }

        UpdateDepth();
    }

    /// <summary>Removes the cards of these stones; a stone that still has a row id gets a new card with the merge effect.</summary>
    public void Replace(List<SoulStone> stones)
    {
        foreach (var stone in stones)
        {
            if (_cardList.Remove(stone._idx, out var card))
            {
                card.Node.Destroy();
            }

            if (stone._designId > 0)
            {
                MakeStoneCard(stone).MergeEffect();
            }
        }

        UpdateDepth();
    }

    /// <summary>None lies on the delete area, where a mere tap would ask to delete it.</summary>
    public (List<int> X, List<int> Y) GetRandomPositions(int count)
    {
        var points = Enumerable.InfiniteSequence(0, 1)
            .Select(_ => new Vector2(RandomShare(), RandomShare()) * Size)
            .Where(point => !Contains(DeleteArea, point))
            .Take(count)
            .ToList();
        return (points.ConvertAll(point => (int)point.X), points.ConvertAll(point => (int)point.Y));

        static float RandomShare() => (((float)Util.NextDecimal() * 2) - 1) * LandingReach;
    }

    private static bool Contains(Collider area, Vector2 point) =>
        Vector2.LessThanOrEqualAll(Vector2.Abs(point - area.Node.Position.AsVector2()), area.Size.AsVector2() / 2);

    private SoulStoneCard MakeStoneCard(SoulStone stone)
    {
        var card = _cardList[stone._idx] = SoulStoneCard.Add(Node.Require("Stones"), stone._idx);
        card.Node.Name = $"{stone._idx}";
        card.Node.Position = new Vector3(stone._posX, stone._posY, 0);
        card.SetDragAndDropCallBack((_, state) => DragAndDropCallBack(card, stone._idx, state), -Size / 2, Size / 2);
        card.CalcPosition();
        return card;
    }

    private int DepthOf(int depthIndex) => Node.Require<UISprite>("Delete/Icon").Depth + 1 + (DepthsOfCard * depthIndex);

    private void UpdateDepth()
    {
        foreach (var (idx, card) in _cardList)
        {
            card.ChangeDepth(DepthOf(Stones.GetData(idx)?._depthIndex ?? 0));
        }
    }

    private void DragAndDropCallBack(SoulStoneCard card, long idx, SoulStoneCard.DragState state)
    {
        var isDragged = state == SoulStoneCard.DragState.Drag;
        Node.SetActive("Delete/On", isDragged && Contains(DeleteArea, card.Node.Position.AsVector2()));
        if (isDragged)
        {
            card.ChangeDepth(DepthOf(_cardList.Count));
        }
        else if (Stones.GetData(idx) is { } stone)
        {
            UpdateDepth();
            Drop(card, stone);
        }
    }

    private void Drop(SoulStoneCard card, SoulStone stone)
    {
        var point = card.Node.Position.AsVector2();
        if (Contains(DeleteArea, point))
        {
            card.ReturnPressPosition();
            PopupManager.Open<PopupCollection_SoulStone_DeleteConfirm>().InitPopup(stone);
            return;
        }

        (stone._posX, stone._posY, stone._positionUpdate) = ((int)point.X, (int)point.Y, true);
        var target = _cardList.Where(other => Contains(other.Value.GetCollider(), point))
            .Select(other => Stones.GetData(other.Key))
            .FirstOrDefault(other => other != stone && other?._designId == stone._designId);
        if (target is not null && card.GetDesignSoulStone()?.Next() is not null)
        {
            _merge([stone, target]);
        }
    }
}
