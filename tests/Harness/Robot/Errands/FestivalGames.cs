/*
 * Claims the cells of each festival board in table order while the coins allow it, resets a board
 * with no cell left, and then turns cards as long as there are keys. Progress isn't stored here:
 * the event managers are asked again before each step.
 */
namespace Brimoth.Harness;

/// <summary>Spends festival coins on the festival board, and card keys on the open cards.</summary>
internal sealed class FestivalGames(Hands hands) : Errand(hands)
{
    private const int OpenCardsId = 1;
    private const float TurnSeconds = 2;

    /// <summary>The shop's festival tab wants the same coins.</summary>
    private const int CoinParts = 2;

    private static EventFestivalBoardManager Boards => Global.Instance._eventFestivalBoardManager;

    private static EventCardOpenManager Cards => Global.Instance._eventCardOpenManager;

    public override void Run()
    {
        foreach (var board in TableManager.Require<DesignFestivalBoard>()._data)
        {
            Hands.Repeat(() => ClaimCell(board));
            if (NextCell(board) is null && Open($"{EventTab.Type.FestivalBoard}{board.id}"))
            {
                Hands.Press("ResetButton", "Yes");
            }
        }

        var keyId = TableManager.Require<DesignCardEvent>().GetActiveList()!.First(row => row.id == OpenCardsId).needItemType;
        Hands.Repeat(() => Count(keyId) > 0 && Open($"{EventTab.Type.CardOpen}{OpenCardsId}") && TurnCard());
    }

    private static DesignFestivalBoardList.Data? NextCell(DesignFestivalBoard.Data board) =>
        TableManager.Require<DesignFestivalBoardList>().GetDataFestival(board.id)!.Find(cell => !Boards.IsReward(board.id, cell.id));

    /// <summary>
    /// A page that is already showing is used as it is, without the way through the event menu.
    /// </summary>
    private bool Open(string tab) => Game.Shows($"{tab}/On") || (Hands.Open("EventBtn/Grid/Event") && Hands.Press(tab));

    private bool ClaimCell(DesignFestivalBoard.Data board)
    {
        // The claimed cells are known only once the page has been opened.
        if (!IsAffordable() || !Open($"{EventTab.Type.FestivalBoard}{board.id}") || !IsAffordable())
        {
            return false;
        }

        // NextCell can't be null here, as IsAffordable has just found a cell after the page
        // opened.
        return Hands.Press(Find($"Cell{NextCell(board)!.id}")?.GetBelow<ItemCard>()?.Node) && Hands.Use("BoardDetailInfo/GetBtn");

        // With 100 coins a cell for 50 is bought and one for 51 waits. A board without a next cell
        // isn't affordable either, which ends the claiming.
        bool IsAffordable() => NextCell(board) is { } cell && cell.purchaseValue <= Count(board.needItem) / CoinParts;
    }

    private bool TurnCard()
    {
        // The index counts from 0 and the buttons from 1, so index 2 is Card3. Without data the
        // first card is tried.
        var slot = Cards.GetData(OpenCardsId)?._datas.FindIndex(card => !card._isReward) ?? 0;
        var isDone = Cards.CheckNext(OpenCardsId) ? Hands.Press("Next", "Yes") : Hands.Use($"Card{slot + 1}/Off");
        Game.Wait(TurnSeconds);
        return isDone;
    }
}
