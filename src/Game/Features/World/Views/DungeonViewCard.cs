/*
 * Shows one dungeon world as a row, and opens its select popup once its menu stage is cleared.
 * Init has to run first, because the lock, the red dot and the press all read the world that it
 * stores.
 */
namespace Brimoth;

/// <summary>One world in the list of dungeons.</summary>
public sealed class DungeonViewCard : Component
{
    private const int OpensAfterText = 20834;

    private DesignWorld.Data _designWorld = null!;

    private bool IsOpen => StageManager.Instance.IsClearStage(OpeningStageId);

    private int OpeningStageId => StageRules.GetMenuStageId(_designWorld) ?? 0;

    public void Init(DesignWorld.Data designWorld)
    {
        _designWorld = designWorld;
        WorldBanner.Show(Node, designWorld, Select);
        UpdateNotOpen();
    }

    public void UpdateNotOpen() => WorldBanner.ShowLock(Node, IsOpen ? null : DescribeLock());

    /// <summary>The red dot: rewards can be claimed.</summary>
    public bool UpdateNew() => Node.SetActive("New", _designWorld.Rules.PaysByClaim
        && IsOpen
        && StageManager.Instance.GetLastStage(_designWorld._id) > 0
        && WorldEntry.CanPay(_designWorld));

    private string DescribeLock() => TableManager.Require<DesignStage>().GetData(OpeningStageId) is { } stage
        ? Texts.Format(OpensAfterText, stage.GetDesignWorld()!._order, stage._stage)
        : "";

    private void Select()
    {
        // The press is bound on locked rows too, so the lock is checked here.
        if (IsOpen)
        {
            PopupManager.Open<PopupWorldDungeonSelect>().InitPopup(_designWorld._id);
        }
    }
}
