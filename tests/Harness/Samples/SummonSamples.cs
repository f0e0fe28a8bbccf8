/*
 * Lists samples of the summon shop, the reveal of drawn cards, exploration, hero results,
 * level-ups and rates. The draws are not random: Result builds a GachaResult from fixed item ids,
 * and Reveal or Explore hands it to the popup and watches for a given time. The time decides what
 * is seen, from the first frames to the finished grid. Prepare methods count earlier draws on the
 * server, so that offers stand at a chosen step before the popup opens.
 */
namespace Brimoth.Harness;

public sealed class SummonSamples : IScreenSamples
{
    private const int Weapons = 101;
    private const int BestWeapons = 103;
    private const int Skills = 501;
    private const int Artifacts = 601;
    private const int SoulStones = 701;
    private const int Pets = 801;
    private const int Heroes = 901;
    /// <summary>
    /// Long enough for a reveal to finish; shorter times stop in the middle of it. RiseALevel also
    /// passes it to Popup when it expects the level-up.
    /// </summary>
    private const float RevealSeconds = 9;

    /// <summary>
    /// Fixed ids with repeats, so that each run shows the same cards in the same order. Bulk lays
    /// this list three times in a row for 30 cards.
    /// </summary>
    private static readonly int[] LuckyTen = [1104, 1105, 1104, 1107, 1109, 1104, 1114, 1106, 1105, 1108];
    private static readonly int[] TenHeroes = [1, 2, 6, 3, 1, 4, 2, 5, 1, 3];
    private static readonly int[] TenArtifacts = [2101, 2102, 2104, 2101, 2108, 2103, 2101, 2105, 2102, 2101];
    /// <summary>
    /// Each entry becomes its own sample, named by its position: Frame0 stops at 0.25 seconds and
    /// Frame4 at 5.3. Adding a time in the middle renames the later ones.
    /// </summary>
    private static readonly float[] FrameSeconds = [0.25f, 1.5f, 2.7f, 4.1f, 5.3f];

    public IEnumerable<Sample> All =>
    [
        Sample.Reach<PopupShop>("Summons", OpenShop) with { Prepare = PrepareProgress },
        Sample.Reach<PopupShop>("SummonsLocked", OpenShop) with { Account = SampleAccount.New },
        Sample.Reach<PopupShop>("SummonsEnd", OpenShop) with { Then = game => game.Find("GachaRoot").Require<RowList>().Focus(6) },

        .. FrameSeconds.Select((seconds, frame) =>
            Ten($"Frame{frame}", BestWeapons, LuckyTen, seconds) with
            {
                Prepare = PrepareLastStep, Unchecked = ["Grid", "Altar", "MoneyPosition"],
            }),
        Ten("Repeating", BestWeapons, LuckyTen) with
        {
            Prepare = PrepareLastStep, Then = Repeat, Unchecked = ["Grid", "Altar", "MoneyPosition"],
        },
        Ten("Rare", BestWeapons, LuckyTen) with { Prepare = PrepareLastStep },
        Ten("Single", Weapons, [1102]) with { Account = SampleAccount.New },
        Ten("Bulk", BestWeapons, [.. LuckyTen, .. LuckyTen, .. LuckyTen]) with { Prepare = PrepareLastStep },
        Ten("Pets", Pets, [3101, 3102, 3101, 3103, 3101, 3105, 3102, 3101, 3104, 3102]),
        Sample.Reach<PopupCharacter10GatchaResult>("Heroes", ShowHeroes),

        Sample.Reach<PopupExploreResult>("Intro", game => Explore(game, 1.6f)),
        Sample.Reach<PopupExploreResult>("Chest", game => Explore(game, 3.3f)) with { Unchecked = ["Grid", "MoneyPosition"] },
        Sample.Reach<PopupExploreResult>("", game => Explore(game, RevealSeconds)),

        Hero("New", new() { _designId = 6 }),
        Sample.Open<PopupCharacterGatchaResult>("Offer", popup => popup.InitPopup(Heroes, [new() { _designId = 4 }], [], isStepLevelUp: false))
            with { Then = game => game.Watch(5) },
        new("CircleGlows", ShowCircleGlows) { Unchecked = ["Prefab_TopUI", "Globalmenu"] },
        Hero("Keepsakes", new() { _designId = Keepsakes + 3, _level = -2, _count = 5 }),

        new("GemsQuestion", _ => GachaPurchase.AskForGems(Offer(Weapons), index: 1, static () => { })) { Then = game => game.Settle() },
        Sample.Reach<PopupShopGatchaLevelUp>("", RiseALevel) with { Prepare = PrepareProgress },
        Sample.Open<PopupShopGatchaLevelUp>("Repeat", popup => popup.InitPopupRepeat()),

        Rates("Weapons", Weapons + 1),
        Rates("Skills", Skills + 2),
        Rates("SoulStones", SoulStones),
        Rates("Heroes", Heroes),
        Sample.Open<PopupShopGatchaProbability>("Stage", popup => popup.InitPopupStageRandomReward(
            TableManager.Require<DesignStage>()._data.Where(stage => stage._rewardItemSeed.Count > 1).ElementAt(1))),
    ];

    private static GachaGroup Offer(int idx) => GachaManager.Instance.GetGachaGroup(idx)!;

    private static void OpenShop(HeadlessGame game)
    {
        game.Press("Menu/Shop");
        WaitForBanners(game);
    }

    /// <summary>
    /// Gathers the banner textures once, so the cards must already exist when this is called;
    /// TrueForAll is true for an empty list and would end the wait at once. The extra second comes
    /// after the last texture has arrived.
    /// </summary>
    public static void WaitForBanners(HeadlessGame game)
    {
        var banners = game.App.Root.AllBelow<GachaCardBase>().ConvertAll(card => card.Node.Require<UITexture>("BG"));
        game.Until(() => banners.TrueForAll(static banner => banner.Texture is not null), "the banners have come");
        game.Wait(1);
    }

    /// <summary>
    /// Leaves the weapon offers and offer 201 part of the way along, and gives three weapon
    /// tickets.
    /// </summary>
    private static void PrepareProgress(Call call)
    {
        call.Purse.Set(WeaponTicket, 3);
        Draw(call, (Weapons, 30), (Weapons + 1, 52), (201, 12));
    }

    private static void PrepareLastStep(Call call) => Draw(call, (Weapons, 30), (Weapons + 1, 135), (BestWeapons, 164));

    /// <summary>
    /// Counts draws in the summon book without giving out any items. Each offer id must exist,
    /// because the result of Find is used without a check for null.
    /// </summary>
    private static void Draw(Call call, params (int Offer, int Count)[] draws)
    {
        var book = new SummonBook(call);
        Array.ForEach(draws, draw => book.Count(book.Find(draw.Offer)!, draw.Count));
    }

    /// <summary>
    /// One second of the reveal is watched first, then the level-up popup is awaited. IsStepLevelUp
    /// is set by hand, because Result does not work it out from the counts.
    /// </summary>
    private static void RiseALevel(HeadlessGame game)
    {
        Reveal(game, Result(Weapons + 1, LuckyTen) with { IsStepLevelUp = true }, seconds: 1);
        game.Popup<PopupShopGatchaLevelUp>(RevealSeconds);
        game.Watch(0.8f);
    }

    /// <summary>
    /// Pairs the offer's gift ids with their counts and multiplies each count by the number of
    /// cards: a gift of 2 per draw becomes 20 for ten ids. The cast to long comes before the
    /// product, so it cannot overflow an int. The last argument is 0 for a single card and 1 for
    /// more. The character list starts empty, and ShowHeroes fills it.
    /// </summary>
    private static GachaResult Result(int offerId, int[] itemIds)
    {
        var offer = Offer(offerId);
        var gifts = offer._eventRewardItemIdList.Zip(offer._eventRewardItemCountList, (id, each) => new ItemReward(id, (long)each * itemIds.Length));
        return new(offer, [], [.. itemIds.Select(id => new Item { _designId = id, _count = 1 })], [.. gifts], itemIds.Length > 1 ? 1 : 0);
    }

    private static Sample Ten(string state, int offer, int[] itemIds, float seconds = RevealSeconds) =>
        Sample.Reach<PopupCharacter10GatchaResult>(state, game => Reveal(game, Result(offer, itemIds), seconds));

    private static void Reveal(HeadlessGame game, GachaResult result, float seconds)
    {
        PopupManager.Open<PopupCharacter10GatchaResult>().InitPopup(result);
        game.Watch(seconds);
    }

    /// <summary>
    /// Turns on Auto before asking for one more draw, then waits for Stop as the sign that the next
    /// round has begun.
    /// </summary>
    private static void Repeat(HeadlessGame game)
    {
        game.Press("Switches/Auto", "Onemore");
        game.Until(() => game.Shows("Stop"), "the next cards are dealt");
        game.Watch(2);
    }

    /// <summary>
    /// The cards are keepsakes, with ids made by adding the hero's number to Keepsakes, so hero 6
    /// gives Keepsakes + 6. Heroes 4 and 6 are added as whole characters beside those ten items.
    /// </summary>
    private static void ShowHeroes(HeadlessGame game) => Reveal(
        game,
        Result(Heroes, [.. TenHeroes.Select(hero => Keepsakes + hero)]) with
        {
            Characters = [new() { _designId = 4 }, new() { _designId = 6 }],
        },
        RevealSeconds);

    /// <summary>
    /// Builds the cards on a bare page, outside any popup. Cards at odd indexes are sped up, so
    /// both variants appear side by side, and each one's animation is cancelled after Init.
    /// Reposition runs once all ten cards are in the grid, as it has to place them together.
    /// </summary>
    private static void ShowCircleGlows(HeadlessGame game)
    {
        var grid = CardListSamples.AddPage().AddChild("Grid").Add<GachaResultGrid>();
        foreach (var (index, itemId) in LuckyTen.Index())
        {
            var card = grid.Node.AddTemplate("Summon/", "Prefab_GridItem").Add<GachaResultCard>();
            card.Init(GachaPrize.OfItem(itemId, 1), isJumpEffect: false, isSpeedUp: index % 2 == 1, isChangeEffect: true);
            card.CancelAnimation([]);
        }

        grid.Reposition();
        game.Watch(2);
    }

    /// <summary>
    /// Uses the exploration popup's own InitPopupOpen, so Reveal cannot serve here, though the
    /// result is built in the same way.
    /// </summary>
    private static void Explore(HeadlessGame game, float seconds)
    {
        PopupManager.Open<PopupExploreResult>().InitPopupOpen(Result(Artifacts, TenArtifacts));
        game.Watch(seconds);
    }

    private static Sample Hero(string state, Character hero) =>
        Sample.Open<PopupCharacterGatchaResult>(state, popup => popup.InitPopup(hero)) with { Then = game => game.Watch(5) };

    private static Sample Rates(string state, int offer) =>
        Sample.Open<PopupShopGatchaProbability>(state, popup => popup.InitPopup(Offer(offer)));
}
