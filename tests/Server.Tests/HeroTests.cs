/*
 * Checks how heroes are put into the party, dressed in skins, levelled and summoned, by sending
 * the calls of a client and reading the answers. Most tests first add heroes by a test call and
 * then refer to them by the index that the answer gives, which is not the same as the id of the
 * hero. Refused calls are followed by valid ones or by a new reading, to show that they have
 * changed nothing. The server is shared by the tests, the players are not.
 */
namespace Brimoth.GameServer.Tests;

/// <summary>The party and the growth of heroes, with the content that players get.</summary>
public sealed class HeroTests(RichServer rich) : IClassFixture<RichServer>
{
    private const int Wick = 1;
    private const int Fern = 2;
    /// <summary>
    /// Skins are numbered apart from the heroes: 1 is Wick in one list and SilverWick in the other.
    /// </summary>
    private const int SilverWick = 1;
    private const int FernInTheLeaves = 2;
    private const int Cloth = 36;

    [Fact]
    public void The_hero_chosen_fights_wherever_the_player_is_seen()
    {
        var player = rich.Server.Login();
        var (wick, fern) = (Hero(player, Wick), Hero(player, Fern));
        var answer = player.Call<SetPartyAck>(Lead(fern));
        Assert.Equal([fern._idx], Assert.Single(answer._partyList)._charIdxList);
        // Choosing the hero who already leads must be accepted as well.
        player.Call<SetPartyAck>(Lead(fern));
        // A newly logged in player looks, so the hero must come from the server and not from the
        // chooser's own session.
        Assert.Equal(Fern, SeenBy(rich.Server.Login()));

        player.Connect();
        Assert.Equal([fern._idx], Assert.Single(player.Call<GetPartyAck>(new GetPartyReq())._partyList)._charIdxList);
        player.Call<SetPartyAck>(Lead(wick));
        Assert.Equal(Wick, SeenBy(rich.Server.Login()));

        int SeenBy(Player other) => other.Call<GetUserInformationAck>(
            new GetUserInformationReq { _otherUserCode = player.User.GetUserCode() }).DesignCharacterID;
    }

    /// <summary>
    /// In order: a hero not owned, one named twice, no hero, slot 0, slot 9, and a slot in use that
    /// is not the slot sent.
    /// </summary>
    public static TheoryData<int, int, long[]> WrongParties => new()
    {
        { 1, 1, [99] },
        { 1, 1, [2, 2] },
        { 1, 1, [] },
        { 0, 0, [2] },
        { 9, 9, [2] },
        { 3, 1, [2] },
    };

    [Theory]
    [MemberData(nameof(WrongParties))]
    public void A_party_needs_a_slot_and_owned_heroes_each_once(int slotInUse, int slot, long[] heroes)
    {
        var player = rich.Server.Login();
        // The cases above name the hero by index 2. If Fern had another index, they would be
        // refused as not owned, and the rule they stand for would go untested.
        Assert.Equal(2, Hero(player, Fern)._idx);
        player.Call<AckParam>(new SetPartyReq { _curSlot = slotInUse, _partyList = [new() { _slot = slot, _charIdxList = [.. heroes] }] }, Refused);
        // The party and slot from before must still be there after the refusal.
        Assert.Equal([1], Assert.Single(player.Call<GetPartyAck>(new GetPartyReq())._partyList)._charIdxList);
        Assert.Equal(1, player.User._partySlot);
    }

    /// <summary>Else the player would choose one hero and see another.</summary>
    [Fact]
    public void A_skin_of_somebody_else_makes_way()
    {
        var player = rich.LoginRich();
        player.Give(Cloth, 1000);
        var (wick, fern) = (Hero(player, Wick), Hero(player, Fern));
        player.Call<LearnLegendAck>(new LearnLegendReq { _legendId = SilverWick });
        player.Call<EquipLegendAck>(new EquipLegendReq { _legendEquipId = SilverWick });
        Assert.Empty(player.Call<SetPartyAck>(Lead(fern))._legendEquipId);

        // The skin was only put aside and comes back with the hero it belongs to.
        Assert.Equal([SilverWick], player.Call<SetPartyAck>(Lead(wick))._legendEquipId);
    }

    [Fact]
    public void A_skin_comes_back_with_its_hero_only_when_he_left_in_it()
    {
        var player = rich.LoginRich();
        player.Give(Cloth, 1000);
        var (wick, fern) = (Hero(player, Wick), Hero(player, Fern));
        player.Call<LearnLegendAck>(new LearnLegendReq { _legendId = SilverWick });
        player.Call<LearnLegendAck>(new LearnLegendReq { _legendId = FernInTheLeaves });
        // Both skins are learned but none is worn. Owning Fern's skin must not put it on her when
        // she takes the lead.
        Assert.Empty(player.Call<SetPartyAck>(Lead(fern))._legendEquipId);

        player.Call<SetPartyAck>(Lead(wick));
        player.Call<EquipLegendAck>(new EquipLegendReq { _legendEquipId = SilverWick });
        player.Call<SetPartyAck>(Lead(fern));
        Assert.Equal([SilverWick], player.Call<SetPartyAck>(Lead(wick))._legendEquipId);

        // Naming only the previous skin takes it off. From then on a change of hero must not bring
        // it back.
        player.Call<EquipLegendAck>(new EquipLegendReq { _prevLegendEquipId = SilverWick });
        player.Call<SetPartyAck>(Lead(fern));
        Assert.Empty(player.Call<SetPartyAck>(Lead(wick))._legendEquipId);
    }

    [Fact]
    public void Levels_cost_gold_up_to_the_cap_and_keepsakes_raise_it()
    {
        var player = rich.LoginRich();
        var fern = Hero(player, Fern);
        // Level 20 is the cap of grade 1, so 21 is refused here and allowed after the keepsake has
        // raised the grade.
        Assert.Equal(20, Level(20)._level);
        player.Call<AckParam>(new UpLevelCharacterReq { _char = new() { _idx = fern._idx, _level = 21 } }, OutOfStep);
        player.Connect();
        player.Call<AckParam>(Grade(), Refused);

        player.Give(HeroRules.KeepsakeOf(Fern), 1);
        Assert.Equal(2, Assert.Single(player.Call<UpGradeCharacterAck>(Grade())._chars)._grade);
        // The single keepsake is spent, so a further grade is refused and the count stays 0.
        player.Call<AckParam>(Grade(), Refused);
        Assert.Equal(0, player.Count(HeroRules.KeepsakeOf(Fern)));
        Assert.Equal(21, Level(21)._level);

        UpGradeCharacterReq Grade() => new() { _char = fern };
        Character Level(int level) => Assert.Single(
            player.Call<UpLevelCharacterAck>(new UpLevelCharacterReq { _char = new() { _idx = fern._idx, _level = level } })._chars);
    }

    public static TheoryData<int> Heroes => [.. Enumerable.Range(1, 6)];

    [Theory]
    [MemberData(nameof(Heroes))]
    public void Every_hero_grows_to_the_end(int heroId)
    {
        const int lastLevel = 100, lastGrade = 5, lastEnchant = 5;
        var player = rich.LoginRich();
        var hero = Hero(player, heroId);
        player.Give(HeroRules.KeepsakeOf(heroId), 20);
        player.Give(RedStone, 1000);
        // Six kinds of item with consecutive ids, starting at Herbs.
        Enumerable.Range(Herbs, 6).ToList().ForEach(item => player.Give(item, 2000));
        for (var grade = 1; grade <= lastGrade; grade++)
        {
            // Goes to the cap of the grade: 20 at grade 1, 40 at grade 2, 100 at grade 5. The
            // product comes first, because 1 / 5 is 0 in whole numbers.
            hero._level = lastLevel * grade / lastGrade;
            hero = Assert.Single(player.Call<UpLevelCharacterAck>(new UpLevelCharacterReq { _char = hero })._chars);
            // Four upgrades succeed; at grade 5 there is nothing above, so the last is refused.
            player.Call<AckParam>(new UpGradeCharacterReq { _char = hero }, grade < lastGrade ? WWWData.STATE.STATE_SUCCESS : Refused);
        }

        for (var level = 1; level <= lastEnchant; level++)
        {
            // Enchanting needs the slots filled first. Each slot takes one item per level, and the
            // next level starts with them empty again.
            player.Call<AckParam>(new UpEnchantCharacterReq { _char = hero }, Refused);
            for (var slot = 1; slot <= DesignCharacterEnchant._equipSlot; slot++)
            {
                player.Call<EquipItemCharacterAck>(new EquipItemCharacterReq { _char = hero, _equipSlot = slot });
                player.Call<AckParam>(new EquipItemCharacterReq { _char = hero, _equipSlot = slot }, Refused);
            }

            player.Call<UpEnchantCharacterAck>(new UpEnchantCharacterReq { _char = hero });
        }

        player.Call<AckParam>(new EquipItemCharacterReq { _char = hero, _equipSlot = 1 }, Refused);
        Assert.Equal(6, player.Call<AssignCharacterMagicAck>(new AssignCharacterMagicReq { characterID = heroId }).assignedCharacterMagics.Count);
        // Read anew, because the answers to the enchanting were not taken over into hero.
        hero = player.Call<GetCharactersAck>(new GetCharactersReq())._chars.Single(owned => owned._designId == heroId);
        Assert.Equal((lastLevel, lastGrade, lastEnchant), (hero._level, hero._grade, hero._enchantLevel));
    }

    [Fact]
    public void Ten_keepsakes_from_the_market_and_elsewhere_summon_the_hero_once()
    {
        var player = rich.LoginRich();
        var keepsake = HeroRules.KeepsakeOf(Fern);
        player.Give(TownCoin, 100_000);
        var bought = player.Call<BuyItemAck>(new BuyItemReq { _shopId = 6012, _buyCount = 5 });
        player.Call<RecvStorageAck>(new RecvStorageReq { _listData = bought._recvStorageList });
        Assert.Equal(5, player.Count(keepsake));
        player.Call<AckParam>(new UseItemReq { _itemId = keepsake }, Refused);

        // Now there are 20. Summoning takes 10, and the other 10 would pay for a second time, so
        // the refusal below can only mean that the hero is owned already.
        player.Give(keepsake, 15);
        Assert.Equal(Fern, Assert.Single(player.Call<UseItemAck>(new UseItemReq { _itemId = keepsake })._chars)._designId);
        player.Call<AckParam>(new UseItemReq { _itemId = keepsake }, Refused);
        Assert.Equal(10, player.Count(keepsake));
    }

    /// <summary>
    /// The level and grade are the lowest, so the growth tests start from the bottom.
    /// </summary>
    private static Character Hero(Player player, int id) =>
        Assert.Single(player.Call<TestAddCharAck>(new TestAddCharReq { _charId = id, _level = 1, _grade = 1 })._chars);

    /// <summary>
    /// A party of one in slot 1. The list takes the index of the owned hero, not the design id.
    /// </summary>
    private static SetPartyReq Lead(Character hero) =>
        new() { _curSlot = 1, _partyList = [new() { _slot = 1, _charIdxList = [hero._idx] }] };
}
