using System.Numerics;

namespace Brimoth;

/// <summary>Shows a list of rewards that the player has received.</summary>
public sealed class PopupMailGetAll : PopupBase
{
    /// <summary>Cards that don't fill a line are enlarged, up to this scale.</summary>
    private const float LargestCard = 1.4f;

    /// <summary>Above and below the cards.</summary>
    private const int Margins = 32;

    private Action? _callBack;

    /// <summary>Opens the screen that fits the number of rewards, summed by item; none for no reward.</summary>
    public static void Announce(List<ItemReward> rewards, bool isInMailbox = false)
    {
        var lines = ItemReward.Summed(rewards);
        if (lines.Count > 1)
        {
            var popup = PopupManager.Open<PopupMailGetAll>();
            popup.InitPopup(lines);
            if (isInMailbox)
            {
                popup.Node.SetText("Caption", Texts.InMailbox);
            }
        }
        else if (lines.Count == 1)
        {
            PopupManager.Open<PopupMailGet>().InitPopup(lines, isInMailbox);
        }
    }

    /// <param name="result">The rewards.</param>
    /// <param name="callBack">Runs when the player closes the screen.</param>
    public void InitPopup(List<ItemReward> result, Action? callBack = null) => InitPopupBossSweep(result, null, callBack);

    /// <summary>The fixed rewards, then the random ones with their mark.</summary>
    public void InitPopupBossSweep(List<ItemReward>? reward, List<ItemReward>? randomList, Action? callBack = null)
    {
        _callBack = callBack;
        var grid = Node.Require<UIGrid>("ItemRewardInfo/Grid");
        reward?.ForEach(line => RewardCards.Add(grid.Node, line));
        randomList?.ForEach(line => RewardCards.Add(grid.Node, line, isRandom: true));
        grid.Reposition();
        grid.Node.Scale = new Vector3(Math.Clamp((float)grid.PerLine / Math.Max(1, grid.Node.ChildCount), 1, LargestCard));
        var well = Node.Require<UISprite>("Well");
        var before = well.Height;
        var lines = (grid.Node.ChildCount + grid.PerLine - 1) / grid.PerLine;
        Node.ShrinkScrollView("ItemRewardInfo", "Well", (lines * grid.CellHeight * grid.Node.Scale.Y) + Margins, "Frame");
        PlaceOrnaments(well, (float)well.Height / before);
    }

    public void InitPopupTownProfit(List<ItemReward> result)
    {
        InitPopup(result);
        SetTownProfitSum(result.Sum(static line => line._count));
    }

    public void SetTownProfitSum(long profit)
    {
        ShowLine("AniRoot/TownProfitSum");
        Node.SetText("AniRoot/TownProfitSum/Count", Texts.Count(profit));
    }

    /// <param name="exp">A whole number of any size.</param>
    public void SetExp(string exp)
    {
        if (BigInteger.TryParse(exp, out var amount) && amount >= 1)
        {
            ShowLine("ExpLabel");
            Node.SetText("ExpLabel", Texts.ExperienceGain, UnitNumberLabel.ConvertUnitText($"{amount}"));
        }
    }

    public override bool Message(UIButton btn)
    {
        _callBack?.Invoke();
        Close();
        return true;
    }

    private static void PlaceOrnaments(UISprite well, float scale)
    {
        foreach (var ornament in well.Node.Children)
        {
            ornament.Position *= new Vector3(1, scale, 1);
        }

        well.Node.Require("Rays").Scale = new Vector3(scale);
        well.Node.Require("Glow").Scale = new Vector3(1, scale, 1);
    }

    /// <summary>A line above the cards takes the place of the caption.</summary>
    private void ShowLine(string path)
    {
        Node.SetActive("Caption", false);
        Node.SetActive(path, true);
    }
}
