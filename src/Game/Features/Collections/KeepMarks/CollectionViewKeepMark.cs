/*
 * Shows the keep marks as a list of CompKeepMark rows and runs "Enchant all" over them. UpdateView
 * rebuilds the list when the number of visible marks changes, then refreshes the rows and the
 * shared button. For "Enchant all" the rows decide their attempts at once on the client, a single
 * request carries the ids and counts, and a routine then plays the effects behind a lock before it
 * opens the list of results.
 */
using System.Collections;

namespace Brimoth;

/// <summary>The keep marks, enchanted one by one or all at once.</summary>
public sealed class CollectionViewKeepMark : CollectionViewBase
{
    private const float LEVELUPALL_RESULT_TIME = 0.1f;
    private const int NothingToEnchantText = 821020;

    /// <summary>
    /// Keyed by mark id, so that a result finds its row by DesignId.
    /// </summary>
    private readonly OrderedDictionary<int, CompKeepMark> _compList = [];

    private static KeepMarkManager Marks => KeepMarkManager.Instance;

    private RowList List => Node.Require<RowList>("List");

    public override void Init()
    {
        base.Init();
        Node.Require<PriceButton>("LevelUpAll").OnPay(LevelUpAll);
    }

    public override void UpdateView()
    {
        var shown = TableManager.Require<DesignKeepMark>()._data.FindAll(row => !row.hidden || Marks.IsOpen(row.id));
        // The count changes when a hidden mark opens. While a button is held the rebuild waits,
        // because it would replace the row that still counts unsent attempts.
        if (shown.Count != _compList.Count && !IsAuto())
        {
            MakeList(shown);
        }

        foreach (var row in _compList.Values)
        {
            row.UpdateView();
        }

        var all = Node.Require<PriceButton>("LevelUpAll");
        // This is also true of an empty list, which then shows the button as at its maximum.
        if (_compList.Values.All(static row => row.IsFullGrown))
        {
            all.ShowMax(Texts.Get(NothingToEnchantText));
        }
        else
        {
            all.ShowPlain(isReady: Marks.IsNew(), Texts.Get(NothingToEnchantText));
        }
    }

    public override void UpdateItem() => UpdateView();

    /// <summary>A button is held, and its attempts are repeating.</summary>
    public bool IsAuto() => _compList.Values.Any(row => row.IsAuto());

    private void MakeList(List<DesignKeepMark.Data> marks)
    {
        _compList.Clear();
        List.Fill(marks, (row, mark) =>
        {
            _compList[mark.id] = row.Add<CompKeepMark>();
            _compList[mark.id].Init(mark);
        });
    }

    private void LevelUpAll(UIButton button)
    {
        // The server repeats the draws in the order of the requests, so those of a hold must go first.
        HoldToLevel.FinishAllAround(Node);
        // Fixed before the first attempt, since a level gained by one mark can open another that
        // requires it.
        var open = _compList.Where(row => Marks.IsOpen(row.Key)).ToList();
        // LevelUpAll spends materials and draws, so ToList must run it just once per row; a lazy
        // query would make the attempts again at each reading. Marks without an attempt are left
        // out of the request and the popup.
        var results = open.Select(row => row.Value.LevelUpAll()).Where(result => result.Attempts > 0).ToList();
        if (results.Count > 0)
        {
            PopupLock.Show(autoCloseTime: 0);
            WebConnector.Add<WWWLevelUpKeepMark>().Send(req =>
            {
                req._designId = results.ConvertAll(result => result.DesignId);
                req._count = results.ConvertAll(result => result.Attempts);
            }, button);
            // The routine closes the lock opened above and must reach its end for that.
            StartRoutine(ShowLevelUpAllResult(results));
        }

        UpdateView();
    }

    private IEnumerator ShowLevelUpAllResult(List<KeepMarkLevelUpAllData> results)
    {
        // Rows scrolled out of sight cost no waiting time and play no effect, but the popup still
        // gets their results.
        foreach (var result in results.Where(result => List.IsInSight(_compList[result.DesignId].Node)))
        {
            yield return Wait.Seconds(LEVELUPALL_RESULT_TIME);
            _compList[result.DesignId].PlayEffect(result.IsSuccess);
        }

        yield return Wait.Seconds(LEVELUPALL_RESULT_TIME);
        PopupLock.Close();
        PopupManager.Open<PopupCollection_KeepMarkUpgradeAll>().InitPopup(results);
    }
}
