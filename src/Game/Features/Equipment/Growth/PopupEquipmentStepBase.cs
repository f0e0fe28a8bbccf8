using System.Numerics;

namespace Brimoth;

/// <summary>Base of the grade-up and enchant popups, which show a piece before and after a step and stay open for the next.</summary>
public abstract class PopupEquipmentStepBase : PopupBase
{
    private const float LockSeconds = 0.2f;
    private const float RefreshDelay = 0.4f;
    private const int BottomMargin = 28;

    /// <summary>The lower edge of the window, while there is a step.</summary>
    private float? _bottom;

    protected static EquipmentManager Manager => EquipmentManager.Instance;

    protected EquipmentShelf Shelf { get; private set; } = null!;

    protected DesignEquipment.Data Row { get; private set; } = null!;

    protected BeforeAfter Change => Node.Require<BeforeAfter>("Change");

    public void InitPopup(EquipmentShelf shelf, DesignEquipment.Data row)
    {
        Shelf = shelf;
        SetEquipment(row);
    }

    /// <summary>Refreshes the popup once the result effect has played.</summary>
    private void AckUpdate()
    {
        PopupLock.Close();
        SetEquipment(Row);
    }

    /// <summary>Fills the form "Normal"; false when the piece has no further step.</summary>
    protected abstract bool ShowStep();

    /// <summary>Whether the arrow may lead on to that piece.</summary>
    protected abstract bool AllowsNext(DesignEquipment.Data next);

    protected void AddCard(Node parent) => EquipmentCards.Add(parent, Row._itemId);

    protected void PlayResult(string effect)
    {
        PopupLock.Show(LockSeconds);
        AnchoredEffect.Play(Change.Node.Require("EffectPosition"), effect);
        Invoke(AckUpdate, RefreshDelay);
    }

    private void SetEquipment(DesignEquipment.Data row)
    {
        Row = row;
        var hasStep = Node.SetActive("Normal", ShowStep());
        Node.SetActive("Smithy", hasStep);
        Node.SetActive("Rest", !hasStep);
        if (Node.SetActive("LastEnd", !hasStep))
        {
            Change.ShowCards(AddCard, after: null);
            Change.ShowCaptions("");
            Change.ShowChance(null);
            Change.ShowCosts(null);
        }

        ShowBottom(hasStep);
        Node.SetText("Name", Texts.ItemName(row._itemId));
        Shelf.BindArrows(Node.Require("Move"), row, AllowsNext, SelectNeighbour);
    }

    /// <summary>Without a step the window is shorter. Its top stays, and with it the arrows.</summary>
    private void ShowBottom(bool hasStep)
    {
        var (frame, plate) = (Node.Require<UISprite>("BGRoot"), Node.Require<UISprite>("LastEnd/Plate"));
        var bottom = frame.Node.Position.Y - (frame.Height / 2);
        _bottom ??= bottom;
        var moved = (hasStep ? _bottom.Value : plate.Node.Parent!.Position.Y + plate.Node.Position.Y - (plate.Height / 2) - BottomMargin) - bottom;
        frame.Height -= (int)moved;
        frame.Node.Position += new Vector3(0, moved / 2, 0);
        frame.Node.Require("Title").Position -= new Vector3(0, moved / 2, 0);
    }

    private void SelectNeighbour(DesignEquipment.Data row)
    {
        AnchoredEffect.Stop(Change.Node.Require("EffectPosition"));
        SetEquipment(row);
    }
}
