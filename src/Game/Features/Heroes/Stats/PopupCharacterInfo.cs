namespace Brimoth;

/// <summary>Every stat of the battle hero, after all bonuses.</summary>
public sealed class PopupCharacterInfo : PopupBase
{
    private const int PowerText = 20102;
    private const int RankText = 20103;
    private const int LevelText = 819006;

    public void InitPopup()
    {
        var hero = HeroBanner.GetHero();
        var header = Node.Require("BasicInfo");
        var rank = MyWorldBossRank.Instance.GetWorldBossRank();
        HeroBanner.AddFigure(header.Require("Figure"), header.Require<UIWidget>());
        header.SetText("Name", hero.GetName());
        header.SetText("Lv", LevelText, Global.Instance.GetUserLevel());
        header.SetText("BattleStat", PowerText, UnitNumberLabel.ConvertUnitText(PartyManager.Instance.GetCurrentPartyBattleStat()));
        header.SetText("BattleStatRanking", RankText, rank < 1 ? "-" : $"{rank}");

        Node.Require<RowList>("Detail").Fill(TableManager.Require<DesignContentsFunctionList>()._data.Index(), (row, line) =>
        {
            row.SetActive("Stripe", line.Index % 2 == 0);
            row.SetText("Name", line.Item._name);
            row.SetText("Stat", HeroStatLines.Describe(hero, line.Item));
        });
    }
}
