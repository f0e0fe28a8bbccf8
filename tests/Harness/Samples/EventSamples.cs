/*
 * Shows the event popup tab by tab, with rewards untaken and taken, and the reward lists behind
 * the card events. Open leads from any screen to a tab, and the other helpers go on from there
 * with the real buttons. The tab names and several helpers are public, so code outside this class
 * can take the same paths. Events that depend on time move the game's clock instead of waiting it
 * out.
 */
namespace Brimoth.Harness;

public sealed class EventSamples : IScreenSamples
{
    public const string Login = "Event1";
    public const string Kettle = "Event2";
    public const string Levels = "Event3";
    public const string LostProperty = "Event4";
    public const string Hello = "Event5";
    public const string Bell = "Event6";
    public const string Caravan = "Event7";
    public const string Market = "Event8";
    public const string OpenCards = "CardOpen1";
    public const string PickCards = "CardOpen2";
    public const string Festival = "FestivalBoard1";

    private const int Labyrinth = 1;

    public IEnumerable<Sample> All =>
    [
        Page("Hello", Hello),
        Page("HelloTaken", Hello) with { Then = game => Claim(game, "Button_Move") },
        Sample.Reach<PopupEvent>("Login", ComeOnThirdDay),
        Page("Kettle", Kettle) with { Then = WaitForSecondCup },
        Page("Levels", Levels) with { Prepare = call => call.SetLevel(17), Then = game => Claim(game, "Level5/GetBtn") },
        Page("BoxSoldOut", LostProperty) with { Then = game => Claim(game, "Grid_Button/0") },
        Page("BoxDaily", LostProperty),
        Page("BoxUnlimited", LostProperty) with { Then = game => game.Press("Box3/Position/3") },
        Page("Bell", Bell),
        Page("Caravan", Caravan),
        Page("Market", Market),
        Page("Cards", OpenCards) with { Then = game => TurnCards(game, 2, 8, 9, 16) },
        Page("HandBefore", PickCards),
        Page("Hand", PickCards) with { Then = TakeFromHand },
        Page("Festival", Festival) with { Then = ChooseFarCell },
        Page("FestivalDone", Festival) with { Prepare = ClaimBoard, Then = game => game.Press(Cell(game, 12)) },
        Sample.Reach<PopupEvent_CardOpenRewardList>("", game => OpenRewards(game, OpenCards)),
        Sample.Reach<PopupEvent_CardSelectRewardList>("", game => OpenRewards(game, PickCards)),
        Sample.Open<PopupEvent_LabyrinthRewardList>(
            "", popup => popup.InitPopup(Global.Instance._eventLabyrinthManager.MakeEmptyData(Labyrinth))),
    ];

    /// <summary>From the main screen to a tab, with its picture downloaded.</summary>
    public static void Open(HeadlessGame game, string tab)
    {
        game.CloseAll();
        // These three tabs lie behind a button of their own. A new tab is looked for under Event
        // unless it is added to this pattern.
        game.Press(tab is Bell or Caravan or Market ? "EventBtn/Grid/SpecialEvent" : "EventBtn/Grid/Event", tab);
        var picture = game.Find("Header/Texture").Require<UITexture>();
        // The picture arrives some time after the page, and a sample taken earlier would lack it.
        game.Until(() => picture.Texture is not null, "the page's picture has come");
        game.Wait(1);
    }

    /// <summary>Presses, and closes what shows the reward.</summary>
    public static void Claim(HeadlessGame game, string path)
    {
        game.Press(path);
        // The reward needs time to come up, so that Back meets it and not the event page.
        game.Wait(3);
        game.Back();
    }

    public static void TurnCards(HeadlessGame game, params int[] slots)
    {
        foreach (var slot in slots)
        {
            game.Press($"Card{slot}/Off");
            // Lets one card finish turning before the next is pressed.
            game.Wait(2);
        }
    }

    /// <summary>
    /// Takes the first item card below the cell's node, as that is what gets pressed; a cell
    /// without one fails here.
    /// </summary>
    public static Node Cell(HeadlessGame game, int id) => game.Find($"Cell{id}").AllBelow<ItemCard>()[0].Node;

    /// <summary>
    /// Adds a claim for each row of the table, whatever festival it belongs to, so no cell is left
    /// to claim.
    /// </summary>
    public static void ClaimBoard(Call call) => FestivalBoards.Claimed(call).AddRange(
        Call.Table<DesignFestivalBoardList>()._data
            .Select(cell => new EventFestivalBoard { _festivalId = cell.festivalId, _designId = cell.id }));

    private static Sample Page(string state, string tab) => Sample.Reach<PopupEvent>(state, game => Open(game, tab));

    private static void ComeOnThirdDay(HeadlessGame game)
    {
        // Two logins, each a day on, make this the third day. Days 1 and 2 are then claimed, and
        // the third is left open.
        game.LogInAgain(TimeSpan.FromDays(1));
        game.LogInAgain(TimeSpan.FromDays(1));
        Open(game, Login);
        Claim(game, "Day1/GetBtn");
        Claim(game, "Day2/GetBtn");
    }

    private static void WaitForSecondCup(HeadlessGame game)
    {
        Claim(game, "Step1/GetBtn");
        // Four minutes pass on the clock at once; the second after it lets the page catch up.
        game.Now += TimeSpan.FromMinutes(4);
        game.Wait(1);
    }

    private static void TakeFromHand(HeadlessGame game)
    {
        game.Press("Start");
        game.Wait(1);
        game.Press("CardPosition/2/On/GetBtn");
        game.Wait(2);
    }

    private static void ChooseFarCell(HeadlessGame game)
    {
        game.Press(Cell(game, 2));
        // Cell 2 is claimed before cell 4 is pressed, so the board shows one taken cell and
        // another chosen.
        Claim(game, "BoardDetailInfo/GetBtn");
        game.Press(Cell(game, 4));
        game.Wait(1);
    }

    private static void OpenRewards(HeadlessGame game, string tab)
    {
        Open(game, tab);
        game.Press("RewardInfo");
    }
}
