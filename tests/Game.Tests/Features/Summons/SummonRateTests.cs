/*
 * Compares the chances shown in the rate popup with what the server draws, and checks how the
 * popup lists and rounds them. The first test reads the table through RateTable, then sends
 * thousands of summons straight to the server and counts the prizes by the same names. The others
 * open the popup for stage rewards and for the chains of offers, or feed small made-up offers to
 * GachaOdds and compare the formatted text.
 */
namespace Brimoth.Game.Tests;

public sealed class SummonRateTests
{
    private const int Draws = 20_000;
    private const int Batch = 10;

    /// <summary>Four standard deviations; the seeds are fixed.</summary>
    private const double Deviations = 4;

    [Theory]
    [InlineData(103)]
    [InlineData(503)]
    [InlineData(603)]
    [InlineData(803)]
    [InlineData(903)]
    public void The_server_draws_at_the_rates_that_the_screen_shows(int lastStep)
    {
        using var game = new HeadlessGame(prepare: call => call.ReachSummonStep(lastStep));
        var offer = GachaManager.Instance.GetGachaGroup(lastStep)!;
        game.Open<PopupShopGatchaProbability>(popup => popup.InitPopup(offer));
        var shown = RateTable.Read(game);

        var isHero = offer._gachaDataList[0]._type == (int)GachaData.eType.character;
        var client = game.Server.AddClient(Global.LoginID);
        // Index 1 must stand for a batch of ten, since the expected counts below rest on 2,000
        // requests giving 20,000 draws.
        var summonTen = new GachaCharacterReq { _gachaIdx = lastStep, gachaCountListIndex = 1 };
        var drawn = Enumerable.Range(0, Draws / Batch)
            .SelectMany(_ => client.Send<GachaCharacterAck>(summonTen)._existPieceItems)
            .Select(item => GachaPrize.OfItem(item._designId, 1))
            .CountBy(prize => isHero ? GachaPrize.OfHero(prize.CharacterId!.Value).Name : prize.Name)
            .ToDictionary();

        // Both sides must have the same names, so each shown prize was drawn at least once and the
        // lookup below finds its key.
        Assert.Equal(shown.Select(row => row.Name).Order(), drawn.Keys.Order());
        Assert.All(shown, row =>
        {
            var expected = Draws * row.Percent / 100;
            // A rate of 1% expects 200 draws and allows 4 * sqrt(200), about 57 either way. The
            // root of the expected count is slightly wider than the exact deviation, which would
            // also have a factor for the draws that miss.
            Assert.Equal(expected, drawn[row.Name], Deviations * Math.Sqrt(expected));
        });
    }

    [Fact]
    public void A_pattern_has_the_same_grade_before_and_after_it_is_won()
    {
        using var game = new HeadlessGame(prepare: call => call.SetPatterns((112, 1)));
        game.Press("Menu/Equipment", "Filter/Pattern/Button", "List/ScrollView/Grid/1");
        var won = game.Text("Line/Grade");
        var name = game.Text("Header/Name");

        game.Open<PopupShopGatchaProbability>(popup => popup.InitPopupStageRandomReward(WorldEntry.RequireStage(PatternWorld, 9)));
        var rows = game.Popup<PopupShopGatchaProbability>().Node.Require<RowList>("CharacterProbability").Rows
            .Select(row => (Name: row.Require<UILabel>("NameLabel").Text.Split(" X ")[0], Grade: row.Require<UILabel>("FameLabel").Text));
        Assert.Contains((name, won), rows);
    }

    [Fact]
    public void Every_offer_lists_all_its_chances_and_the_arrows_walk_its_steps()
    {
        using var game = new HeadlessGame();
        foreach (var chain in Enumerable.Range(1, 9))
        {
            game.Open<PopupShopGatchaProbability>(popup => popup.InitPopup(GachaManager.Instance.GetGachaGroupWithStepGruopId(chain)!));
            foreach (var step in Enumerable.Range(1, 3))
            {
                // The percents are cut, not rounded, so a full table may add up to a little under
                // 100; the tiny margin above is for floating point sums.
                Assert.InRange(RateTable.Read(game).Sum(row => row.Percent), 99.999, 100.000001);
                Assert.EndsWith($"Lv.{step}", game.Text("ProductName"), StringComparison.Ordinal);
                Assert.Equal((step > 1, step < 3), (game.Shows("Move/Left"), game.Shows("Move/Right")));
                // The third step has no arrow to the right, so the popup is closed there and the
                // next chain opens its own.
                game.Press(step < 3 ? "Move/Right" : "ShopGatchaProbability/Close");
            }
        }
    }

    [Theory]
    [InlineData("1101:1:1 1102:1:1 1103:1:1", " 33.33333%| 33.33333%| 33.33333%", " 99.99999%")]
    [InlineData("1101:1:1 1101:5:2 1101:1:1", " 50.00000%| 50.00000%", "100.00000%")]
    [InlineData("1101:1:1 stone:1:3", " 25.00000%", " 25.00000%")]
    [InlineData("1101:1:0 1105:1:0", "-|-", "-|-")]
    public void Equal_entries_are_merged_and_chances_are_cut(string itemCountWeight, string rows, string grades)
    {
        using var game = new HeadlessGame();
        // In the second row the entries with equal id and count merge, giving weights 2 and 2 of
        // 4, so 50% each. The stone in the third gets no line, yet its weight counts: 1 of 4 is
        // 25%. When all weights are zero a dash stands in for the percent.
        var odds = GachaOdds.Of(new GachaGroup { _gachaDataList = [.. itemCountWeight.Split(' ').Select(entry => Entry(entry.Split(':')))] });

        Assert.Equal((rows, grades), (Join(odds.Rows), Join(odds.Grades)));

        string Join(IEnumerable<GachaOdds.Row> lines) => string.Join('|', lines.Select(line => odds.Format(line.Percent)));

        // The word stone is not a number and becomes id 0, so such an entry is told apart by its
        // type alone.
        static int Number(string text) => int.TryParse(text, out var number) ? number : 0;

        static GachaData Entry(string[] cells) => new()
        {
            _type = (short)(cells[0] == "stone" ? GachaData.eType.soulStone : GachaData.eType.item),
            _characterId = Number(cells[0]),
            _count = Number(cells[1]),
            _characterSeed = Number(cells[2]),
        };
    }
}
