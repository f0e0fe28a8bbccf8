/*
 * Puts a gacha.json into the content folder of a server and checks how its offers are limited and
 * what a list with a null entry yields. Each test has a server of its own, because it changes the
 * content or the clock.
 */
namespace Brimoth.GameServer.Tests;

public sealed class SummonLimitTests
{
    private const int Scroll = 201;

    [Theory]
    [InlineData(DesignShop.Data.LimitedType.Day, 1)]
    [InlineData(DesignShop.Data.LimitedType.Week, 7)]
    [InlineData(DesignShop.Data.LimitedType.Month, 31)]
    public void A_limit_starts_over_with_its_period(DesignShop.Data.LimitedType period, int days)
    {
        using var server = new Server();
        // One draw with one possible prize makes the outcome certain, and the end time lies so far
        // off that passing a month can't close the offer.
        var offer = new GachaGroup
        {
            _idx = 1,
            _endTime = DateTime.MaxValue,
            _gachaCountList = [1],
            _limitedType = period,
            _limitCount = 1,
            _gachaDataList = [new() { _type = (short)GachaData.eType.item, _characterId = Scroll, _characterSeed = 1 }],
        };
        var folder = Directory.CreateDirectory(Path.Combine(server.Content, "server"));
        File.WriteAllBytes(Path.Combine(folder.FullName, "gacha.json"), WireJson.Write(new List<GachaGroup> { offer }));
        var (player, summon) = (server.Login(), new GachaCharacterReq { _gachaIdx = offer._idx });
        player.Call<GachaCharacterAck>(summon);
        player.Call<AckParam>(summon, Refused);

        // As many days as the longest period of its kind has, so the next period has begun
        // wherever the clock stood.
        server.Pass(TimeSpan.FromDays(days));

        // The count must be back at 0 before the next summon, so the reset doesn't wait for a
        // purchase.
        Assert.Equal(0, player.Call<GetGachaRecordAck>(new GetGachaRecordReq())._list.Single()._accumBuyCount);
        player.Call<GachaCharacterAck>(summon);
        // One scroll from each of the two successful summons; the refused one brought none.
        Assert.Equal(2, player.Count(Scroll));
    }

    [Fact]
    public void A_list_with_a_hole_leaves_the_offers_as_they_were()
    {
        using var server = new Server();
        var folder = Directory.CreateDirectory(Path.Combine(server.Content, "server"));
        File.WriteAllText(Path.Combine(folder.FullName, "gacha.json"), "[null]");

        // Reads the folder in the test's own process, without a request to the server.
        Assert.Empty(new Definitions(folder.FullName, server.Address).Offers);
    }
}
