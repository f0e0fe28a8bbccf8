/*
 * Drives the calls by which a player grows and checks what they take and give by counting goods
 * before and after. A table of requests feeds the theory, which sends one call per case; the other
 * tests play short sequences whose later steps rest on earlier ones, such as a mail that is taken
 * after a purchase. The tests share one server through the class fixture, so each logs in a player
 * of its own and measures differences from that player's own counts. Tests that need a later date
 * travel inside a using block.
 */
namespace Brimoth.GameServer.Tests;

/// <summary>A rich player grows everything once, with the content that players get.</summary>
public sealed class GrowthTests(RichServer rich) : IClassFixture<RichServer>
{
    /// <summary>
    /// The key is the type name without its last three letters, so UpUpgradeReq is found as
    /// UpUpgrade. ToDictionary throws on a second request of the same type, so a call can stand
    /// here only once. The requests are static and shared by the cases; a test that changed one
    /// would change it for the others.
    /// </summary>
    internal static readonly Dictionary<string, ReqParam> Requests = new ReqParam[]
    {
        new UpUpgradeReq { _data = new() { _designId = 1, _slot = 1, _level = 3 } },
        new LevelUpEquipmentReq { _equipment = new() { _itemId = 1101, _level = 5 } },
        new UpgradeEquipmentReq { _itemId = 1101, _count = 2 },
        new UpgradeAllEquipmentReq { _slot = DesignEquipment.Data.Slot.Weapon },
        new EquipmentReq { _itemId = 1102 },
        new SellItemReq { _items = [new(FirstWeapon + 1, 2)] },
        new LearnSkillReq { _skillId = 1002 },
        new LevelUpSkillReq { _skillId = 1001, _level = 4 },
        new LevelUpPetReq { _datas = [new() { _designId = 1, _level = 3 }] },
        new LevelUpCharacteristicReq { _designId = 1 },
        new LevelUpMasteryReq { _mastery = new() { _designId = 101 } },
        new LevelUpKeepMarkReq { _designId = [1], _count = [3] },
        new AddAltarExpReq { _addItems = [(1104, 5)] },
        new LearnLegendReq { _legendId = 1 },
        new MakeRelicReq { _relicId = 11 },
        new LevelUpRelicReq { _relicId = 11 },
        new PowerStoneMaterialReq { _slot = 1 },
        new BuyTreasureReq(),
        new BuyZodiacSignReq { _designId = 12 },
        new GachaCharacterReq { _gachaIdx = 101, gachaCountListIndex = 1, _reqStep = 1 },
        new BuyItemReq { _shopId = 3002, _buyCount = 2 },
        new LevelUpTownReq(),
        new PlayAdsReq { _adsBuffType = 1 },
        new GetShopMonthlyReq(),
        new MatchWorldBossReq(),
        new GetBossRankingReq { worldId = BossWorld },
        new FinishBossBattleReq { WorldID = BossWorld, Stage = 1, IsWin = true, Score_DECIMAL = 5000 },
        new FinishBattleReq { _worldId = DungeonWorld, _stageNum = 1 },
    }.ToDictionary(request => request.GetType().Name[..^"Req".Length]);

    /// <summary>
    /// Keys of the requests that may lower no count. The theory compares both ways: a listed call
    /// that takes something fails, and so does an unlisted one that takes nothing. A new request
    /// without a price must therefore be named here too, spelled like its key.
    /// </summary>
    private static readonly string[] FreeCalls = ["Equipment", "PlayAds", "GetShopMonthly", "MatchWorldBoss", "GetBossRanking", "FinishBattle"];

    /// <summary>
    /// Hands xUnit the keys instead of the requests, since a plain string can be shown and run as a
    /// case of its own.
    /// </summary>
    public static TheoryData<string> Calls => [.. Requests.Keys];

    /// <summary>
    /// A call has taken its price when at least one good is fewer than before. A good that is
    /// missing afterwards counts as 0, so spending the last piece is noticed too.
    /// </summary>
    [Theory]
    [MemberData(nameof(Calls))]
    public async Task Works_with_the_real_content_and_takes_its_price(string call)
    {
        var player = rich.LoginRich();
        // A relic must be made before it can be levelled. This happens before the first count, or
        // the price of making it would pass for the price of the level.
        if (Requests[call] is LevelUpRelicReq levelUp)
        {
            player.Call<MakeRelicAck>(new MakeRelicReq { _relicId = levelUp._relicId });
        }

        var before = player.Goods();
        // With null no state is expected here, so the next line can judge it and put the result
        // value and the server log into the failure message.
        var answer = player.Read<AckParam>(await player.Send(Requests[call], 0), null);
        Assert.True(answer._result == WWWData.STATE.STATE_SUCCESS, $"{answer._result} {answer._resultValue}\n{rich.Server.Log}");
        var after = player.Goods();
        Assert.Equal(!FreeCalls.Contains(call), before.Any(good => after.GetValueOrDefault(good.Key) < good.Value));
    }

    [Fact]
    public void Merged_pieces_and_reset_levels_lose_no_value()
    {
        const int training = 1;
        var player = rich.LoginRich();
        var pieces = Pieces();
        // Merging changes how many pieces there are of each grade, so single counts can't be
        // compared; only their worth in the lowest grade has to stay.
        player.Call<UpgradeAllEquipmentAck>(new UpgradeAllEquipmentReq { _slot = DesignEquipment.Data.Slot.Weapon });
        Assert.Equal(pieces, Pieces());

        var gold = player.Count(Gold);
        player.Call<UpUpgradeAck>(new UpUpgradeReq { _data = new() { _designId = training, _slot = 1, _level = 9 } });
        // Makes sure that the levels did cost gold. Without it the comparison after the reset
        // would also hold if nothing had been charged.
        Assert.True(player.Count(Gold) < gold);
        player.Call<ResetUpgradeAck>(new ResetUpgradeReq { _slot = 1, _resetType = DesignUpgrade.Data.Type.Stat });
        Assert.Equal(gold, player.Count(Gold));

        // Counted in pieces of the lowest grade.
        long Pieces()
        {
            // A grade is worth the product of the needed counts of the grades below it, so the
            // rows must run from low to high and worth may grow only after its row is added. If
            // the lowest grade needed 5 pieces, 10 of them and 1 of the next would give 10 + 5 =
            // 15, and 3 of the next after merging 3 * 5 = 15.
            var (owned, worth, sum) = (player.Goods(), 1L, 0L);
            foreach (var row in TableManager.Require<DesignEquipment>().FindSlotList(DesignEquipment.Data.Slot.Weapon)!.OrderBy(row => row._slotGrade))
            {
                sum += owned.GetValueOrDefault(row._itemId) * worth;
                worth *= row._needUpgradeCount;
            }

            return sum;
        }
    }

    /// <summary>Levels applied while a button was held are charged one by one; what can't be paid changes nothing.</summary>
    [Fact]
    public void Held_levels_are_paid_or_refused_whole()
    {
        // A plain login, not a rich one: the refusals below need a player who can't pay for 200
        // levels.
        var player = rich.Server.Login();
        player.Call<UpUpgradeAck>(Level(2));
        var gold = player.Count(Gold);
        // Guards the test itself. With no gold left a partial charge could not show, and with much
        // more the jump to 200 might be affordable.
        Assert.True(gold is > 0 and < 1000);
        player.Call<AckParam>(Level(200), OutOfStep);
        // Level 1 lies below the 2 already reached, so going back is refused like the jumps that
        // are too far.
        player.Call<AckParam>(Level(1), OutOfStep);
        player.Call<AckParam>(Level(100000), OutOfStep);
        Assert.Equal(gold, player.Count(Gold));
        Assert.Equal(2, Assert.Single(player.Call<GetUpgradeAck>(new GetUpgradeReq())._data)._level);

        static UpUpgradeReq Level(int level) => new() { _data = new() { _designId = 1, _slot = 1, _level = level } };
    }

    [Fact]
    public void A_summon_takes_tickets_before_gems_and_shows_every_draw()
    {
        var player = rich.Server.Login();
        player.Give(WeaponTicket, 4);
        // The first summon is free: one piece comes and the four tickets stay.
        var free = player.Call<GachaCharacterAck>(Summon(0));
        Assert.Equal((1, 4), (free._existPieceItems.Count, player.Count(WeaponTicket)));

        var gems = player.Count(PaidGems);
        var ten = player.Call<GachaCharacterAck>(Summon(1));
        // Ten draws use up the four tickets, and the six that remain cost 30 gems each, 180
        // together.
        Assert.Equal((10, 0), (ten._existPieceItems.Count, player.Count(WeaponTicket)));
        Assert.Equal(gems - (6 * 30), player.Count(PaidGems));
        // The record counts draws, not calls: 1 free draw and 10 more make 11.
        Assert.Equal(11, ten._gachaRecords.Single()._stepCount);
        // Several draws can bring the same item, so the growth of the counts is summed: ten draws
        // must add ten.
        Assert.Equal(10, ten._existRewardItemMoneys.Sum(item => item._count - item._prevCount));

        static GachaCharacterReq Summon(int button) => new() { _gachaIdx = 101, gachaCountListIndex = button };
    }

    [Fact]
    public void A_purchase_comes_by_mail_and_is_taken_once()
    {
        var player = rich.Server.Login();
        player.ClearWorlds(2);
        var bought = player.Call<BuyItemAck>(new BuyItemReq { _shopId = 1001, _buyCount = 1 });
        var mails = new RecvStorageReq { _listData = bought._recvStorageList };
        // Counted after the purchase, so that the ticket found below can only have come out of the
        // mail.
        var tickets = player.Count(WeaponTicket);
        Assert.Equal(2, player.Call<RecvStorageAck>(mails)._rewardList.Count);
        Assert.Equal(tickets + 1, player.Count(WeaponTicket));
        // The same mail can't be emptied twice, and the same offer can't be bought twice.
        player.Call<AckParam>(mails, Refused);
        player.Call<AckParam>(new BuyItemReq { _shopId = 1001, _buyCount = 1 }, Refused);
        Assert.Equal(tickets + 1, player.Count(WeaponTicket));
    }

    [Fact]
    public void A_locked_potential_outlives_new_draws_and_makes_them_dearer()
    {
        var player = rich.Server.Login();
        // Seven stones pay for both draws together, the second with one position locked, and the
        // count must end at exactly 0.
        player.Give(RedStone, 7);
        var hero = player.Call<GetCharactersAck>(new GetCharactersReq())._chars[0]._designId;
        var first = player.Call<AssignCharacterMagicAck>(new AssignCharacterMagicReq { characterID = hero }).assignedCharacterMagics;
        Assert.Equal([1, 2, 3, 4, 5, 6], first.Select(magic => (int)magic.positionNo));

        var third = new LockUnlockCharacterMagicReq { characterID = hero, positionNo = 3 };
        Assert.True(player.Call<LockUnlockCharacterMagicAck>(third).isLocked);
        var second = player.Call<AssignCharacterMagicAck>(new AssignCharacterMagicReq { characterID = hero }).assignedCharacterMagics;
        // The answer names only the positions drawn anew, so the locked 3 is absent.
        Assert.Equal([1, 2, 4, 5, 6], second.Select(magic => (int)magic.positionNo));
        Assert.Equal(0, player.Count(RedStone));
        var kept = player.Call<GetCharacterMagicAck>(new GetCharacterMagicReq()).characterMagics;
        // The stored list still has six. Positions start at 1, so first[2] is position 3, whose
        // design must have survived the second draw.
        Assert.Equal((6, first[2].designID), (kept.Count, kept.Single(magic => magic.isLocked).designID));
    }

    [Fact]
    public void Goods_of_a_season_go_when_it_ends()
    {
        var season = TimeSpan.FromDays(366);
        var player = rich.Server.Login();
        player.Give(FestivalLantern, 7);
        // A new connection within the season must leave the goods alone.
        player.Connect();
        Assert.Equal(7, player.Count(FestivalLantern));
        using (rich.Server.Travel(season))
        {
            // The game ran over the end, and those of the next season have come since.
            player.Call<ResetDailyMissionAck>(new ResetDailyMissionReq());
            Assert.Equal(0, player.Count(FestivalLantern));
            // Clearing must happen once for the season that ended. If it ran at each connection,
            // these five would be lost as well.
            player.Give(FestivalLantern, 5);
            player.Connect();
            Assert.Equal(5, player.Count(FestivalLantern));
        }
    }

    [Fact]
    public void A_side_content_of_the_guide_pays_once_and_not_before_it_opens()
    {
        var player = rich.Server.Login();
        Assert.Empty(Take());
        // The number of missions comes from the content, so the test follows when the opening
        // condition is changed there.
        var opensAfter = TableManager.Require<DesignGuideContents>().Require(1).openCondition;
        for (var mission = 1; mission <= opensAfter; mission++)
        {
            player.Call<GuideMissionProgressAck>(new GuideMissionProgressReq { _curValue = 1000 });
            player.Call<GuideMissionRewardAck>(new GuideMissionRewardReq());
        }

        // Counted after the missions, whose own rewards could otherwise blur the 50 gems of the
        // content.
        var gems = player.Count(Gems);
        Assert.Single(Take());
        Assert.Empty(Take());
        Assert.Equal(gems + 50, player.Count(Gems));

        // The reward comes with the answer to an ordinary client save, whose type is GuideContents
        // plus the number of the content, here 1.
        List<ItemReward> Take() => player.Call<ClientSaveAck>(new ClientSaveReq
        {
            _clientSaves = [new() { _type = SaveType.GuideContents + 1, _value = "1" }],
        })._rewardList;
    }

    [Fact]
    public void A_cell_of_the_festival_board_brings_the_way_to_it()
    {
        var player = rich.Server.Login();
        player.Give(FestivalCoin, 35);
        // Buying cell 3 also takes 2 and 1, listed from the bought cell backwards. The three cost
        // 30 of the 35 coins.
        Assert.Equal([3, 2, 1], Buy(3)._rewardedDesignIds);
        Assert.Equal(5, player.Count(FestivalCoin));
        // Cell 3 is already taken, and 12 is asked for with only 5 coins left. Neither refusal,
        // nor that of the reset, may change the three cells counted at the end.
        player.Call<AckParam>(Cell(3), Refused);
        player.Call<AckParam>(Cell(12), Refused);
        player.Call<AckParam>(new EventResetFestivalBoardReq { _festivalId = 1 }, Refused);
        Assert.Equal(3, player.Call<EventGetFestivalBoardAck>(new EventGetFestivalBoardReq { _festivalId = 1 })._datas!.Count);

        EventRewardFestivalBoardAck Buy(int cell) => player.Call<EventRewardFestivalBoardAck>(Cell(cell));
        static EventRewardFestivalBoardReq Cell(int cell) => new() { _festivalId = 1, _designId = cell };
    }

    /// <summary>Sums of a day begin anew with the next; the best fight counts for the whole festival.</summary>
    [Fact]
    public void Damage_dealt_is_rewarded_once()
    {
        var player = rich.LoginRich();
        player.Give(EventTicket, 5);
        player.Call<FinishBossDealBattleAck>(new FinishBossDealBattleReq { _worldId = FestivalScarecrowWorld, _damage = 1e12 });
        // Two of the three ids asked for come back as taken. Asking again must not raise that
        // number.
        Assert.Equal(2, Take());
        Assert.Equal(2, Take());
        using (rich.Server.Travel(TimeSpan.FromDays(1)))
        {
            // After midnight one of the two marks has gone, while the other outlasts the day.
            Assert.Equal(1, Take());
        }

        int Take() => player.Call<RecvBossDealRewardAck>(new RecvBossDealRewardReq
        {
            _worldId = FestivalScarecrowWorld,
            _eventDealRewardId = [1, 11, 99],
        })._data!._isRewards.Count(taken => taken);
    }
}
