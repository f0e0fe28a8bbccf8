/*
 * Shows one mastery row in one of three states: at its last level, payable, or barred because no
 * prerequisite is owned. Nothing is kept between calls, so Show must be called again after the
 * selection or the player's record changes. The pay button sends the request itself, and the
 * answer is handled elsewhere.
 */
namespace Brimoth;

/// <summary>The panel of the selected mastery: its bonus now and next, and the button that learns or levels it.</summary>
public sealed class MasteryDetail : Component
{
    private const int LevelText = 819502;

    public void Show(DesignMastery.Data row)
    {
        var levels = TableManager.Require<DesignMasteryLevel>();
        // A mastery that isn't learned gets a blank record, so the code below needs no null case
        // and the request can carry it.
        var mastery = MasteryManager.Instance.Get(row.id) ?? new Mastery { _designId = row.id };
        var next = levels.GetLevelData(row.levelupType, mastery._level + 1);
        var isReachable = MasteryManager.Instance.IsActiveMastery(row.id);
        Node.SetColor("Disc", row._backgroundColor);
        Node.SetIcon("Disc/Icon", row._sprite);
        Node.SetText("LvLabel", LevelText, mastery._level, levels.Count(row.levelupType));
        Node.SetActive("NeedMastery", !isReachable);
        // Filled before the early return, so a mastery at its last level still shows its present
        // bonus.
        ShowBonus(row, mastery._level, hasNext: next is not null);
        if (next is null)
        {
            Node.ShowOnly("Buttons/Max");
            return;
        }

        var button = Node.ShowOnly(mastery._level > 0 ? "Buttons/LvUpBtn" : "Buttons/GetBtn").Require<PriceButton>();
        // The handler captures the record of this call, so it has to be set anew each time another
        // mastery is shown.
        button.OnPayHeld(pressed => WebConnector.Add<WWWLevelUpMastery>().Send(req => req._mastery = mastery, pressed));
        if (isReachable)
        {
            button.Show(next._needItem);
        }
        else
        {
            button.ShowBarred(next._needItem);
        }
    }

    private void ShowBonus(DesignMastery.Data row, int level, bool hasNext)
    {
        // Both levels are looked up even at level 0 and past the last level, so each list needs at
        // least one entry.
        var (now, after) = (row.GetContentsFunction(level)[0], row.GetContentsFunction(level + 1)[0]);
        var (description, _, next) = TableManager.GetContentsFunctionStep(now, after);
        // At level 0 there is no present value to show, so only the bonus's name appears.
        Node.SetText("StatLabel", level > 0 ? description : TableManager.GetContentsFunctionName(now));
        Node.SetActive("AfterStatLabel", hasNext);
        Node.SetText("AfterStatLabel", next);
    }
}
