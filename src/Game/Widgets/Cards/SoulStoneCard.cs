/*
 * Shows a soul stone as an icon over the colour of its grade and, on request, lets a finger drag
 * it. Add and AddDesignId both copy the prefab and end in SetCardDesignId, which looks up the
 * table rows and redraws. Dragging needs SetDragAndDropCallBack first. From then on OnPress notes
 * the finger and the resting place, OnUpdate moves the card and reports Drag each frame, and the
 * release reports Drop. The receiver can then send the card back with ReturnPressPosition or
 * elsewhere with Throw.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>A soul stone. On the board it follows the finger inside a box and tells the board of every step and of the drop.</summary>
public sealed class SoulStoneCard : Card
{
    private const float ThrowSeconds = 0.2f;
    private const int EffectOffset = 2;

    private Action<SoulStoneCard, DragState>? _dragAndDropCallback;
    private SoulStone? _soulStone;
    private DesignSoulStone.Data? _designSoulStone;
    private DesignItem.Data? _designItem;
    /// <summary>
    /// Limits for the node's position, not for the card's edges; SetDragAndDropCallBack has taken
    /// off half the collider already.
    /// </summary>
    private Vector2 _moveMin;
    private Vector2 _moveMax;
    /// <summary>
    /// In the parent's space, as Throw expects its end.
    /// </summary>
    private Vector3 _pressPosition;

    /// <summary>The finger that holds the card.</summary>
    [NotCopied]
    private Touch? _hold;

    public enum DragState
    {
        Drag,
        Drop,
    }

    protected override bool CanBeHeld => _dragAndDropCallback is not null;

    public static SoulStoneCard Add(Node parent, long idx)
    {
        var card = Create(parent);
        card.SetCard(idx);
        return card;
    }

    /// <summary>A kind of stone, whether or not the player has one.</summary>
    public static SoulStoneCard AddDesignId(Node parent, int designId)
    {
        var card = Create(parent);
        card.SetCardDesignId(designId);
        return card;
    }

    public void SetCard(long idx)
    {
        _soulStone = SoulStoneManager.Instance.GetData(idx);
        SetCardDesignId(_soulStone?._designId ?? 0);
    }

    public void SetCardDesignId(int designId)
    {
        // One id is the key to both tables, so a stone's design and its item must share it.
        _designSoulStone = TableManager.Get<DesignSoulStone>()?.GetData(designId);
        _designItem = TableManager.Get<DesignItem>()?.GetData(designId);
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        Node.SetIcon("Icon", _designItem?._sprite);
        // Without an item, grade 0 is looked up; without a row for the grade, the background turns
        // white.
        Node.SetColor("BG", TableManager.Get<DesignItemGrade>()?.GetData(_designItem?._grade ?? 0)?._textColor ?? Color.White);
    }

    /// <summary>A stone takes three depths, from this one up.</summary>
    public void ChangeDepth(int depth)
    {
        // With depth 10, the background gets 10, the icon 11, and "Touch" and "Select" 12.
        Node.Require<UISprite>("BG").Depth = depth;
        GetRenderTarget().Depth = depth + 1;
        foreach (var top in (string[])["Touch", "Select"])
        {
            Node.Require<UISprite>(top).Depth = depth + 2;
        }
    }

    public void SetOff(bool isOff) => Node.SetColor("Icon", Silhouette.ColorOf(isOwned: !isOff));

    public void Select(bool isSelect) => Node.SetActive("Select", isSelect);

    /// <summary>Lets the card be dragged; all of it stays between the two corners, given in its parent's space.</summary>
    public void SetDragAndDropCallBack(Action<SoulStoneCard, DragState>? callBack, Vector2 moveMin, Vector2 moveMax)
    {
        // A collider 20 wide in a box from 0 to 100 may move from 10 to 90. The box must be at
        // least as large as the collider, or the lower limit passes the upper.
        var half = GetCollider().Size.AsVector2() / 2;
        (_dragAndDropCallback, _moveMin, _moveMax) = (callBack, moveMin + half, moveMax - half);
    }

    public void DragPosition(Vector2 screenPosition)
    {
        // The finger's place is set in world space, while the limits are in the parent's, so
        // clamping has to come after this.
        Node.WorldPosition = Projection.UI.ToWorld(screenPosition) with { Z = 0 };
        CalcPosition();
    }

    public void CalcPosition() =>
        Node.Position = new Vector3(Vector2.Clamp(Node.Position.AsVector2(), _moveMin, _moveMax), Node.Position.Z);

    public void ReturnPressPosition() => Throw(Node.WorldPosition, _pressPosition);

    /// <summary>
    /// The two points lie in different spaces: the start in the world's, the end in the parent's.
    /// </summary>
    public void Throw(Vector3 startWorldPos, Vector3 endLocalPos)
    {
        Node.WorldPosition = startWorldPos;
        TweenPosition.Begin(Node, ThrowSeconds, endLocalPos);
    }

    public void MergeEffect() =>
        PlayEffect(ResManager.RequireObject("FxData/UIFX/", "Prefab_SoulStoneMergeEffect"), GetRenderTarget(), EffectOffset);

    public SoulStone? GetSoulStone() => _soulStone;

    public DesignSoulStone.Data? GetDesignSoulStone() => _designSoulStone;

    public DesignItem.Data? GetDesignItem() => _designItem;

    public Collider GetCollider() => Node.Require<Collider>();

    public UISprite GetRenderTarget() => Node.Require<UISprite>("Icon");

    protected override void OnPress(bool pressed)
    {
        if (_dragAndDropCallback is null)
        {
            return;
        }

        // Cleared before Drop is reported; otherwise OnUpdate would pull a card that the callback
        // throws back to the finger.
        _hold = pressed ? Touch.Current : null;
        if (!pressed)
        {
            _dragAndDropCallback(this, DragState.Drop);
            return;
        }

        // A stone caught in flight belongs where it was going.
        var flight = Node.Get<TweenPosition>();
        _pressPosition = flight is { IsPlaying: true } ? flight.To : Node.Position;
        // Stopped only after its state and target were read; a running tween would go on moving
        // the card against the finger.
        flight?.Stop();
    }

    protected override void OnUpdate()
    {
        if (_hold is not null)
        {
            DragPosition(_hold.Position);
            // Comes after the move, so the receiver sees the clamped position.
            _dragAndDropCallback?.Invoke(this, DragState.Drag);
        }
    }

    private static SoulStoneCard Create(Node parent) => Create<SoulStoneCard>(parent, "Prefab_SoulStoneItem", "Prefab/Object/");
}
