/*
 * Leads a player through a labyrinth whose floors are maps of cells, each opened for a price from
 * a neighbour that is open. The state lies in two account records per labyrinth: the road (floor,
 * opened cells, taken rewards) and the treasures laid out beforehand. Of finds or starts the pair,
 * Step opens a cell and acts on its type, and Enter resets both records for a floor. They are
 * changed in place, so a caller reads Road and Rewards after Step to see the result.
 */
using CellType = Brimoth.DesignLabyrinthStageMap.Data.CellType;

namespace Brimoth.GameServer;

/// <summary>The player's way through one labyrinth, floor by floor.</summary>
public sealed class LabyrinthRun
{
    private readonly Call _call;

    private LabyrinthRun(Call call, DesignLabyrinth.Data row, EventLabyrinthData road, EventLabyrinthRewardData rewards)
    {
        _call = call;
        Row = row;
        Road = road;
        Rewards = rewards;
    }

    public DesignLabyrinth.Data Row { get; }

    public EventLabyrinthData Road { get; }

    public EventLabyrinthRewardData Rewards { get; }

    private DesignLabyrinthStage.Data Floor =>
        Call.Table<DesignLabyrinthStage>().GetData(Road._stageId) ?? throw new Refusal(Texts.EventOver);

    /// <summary>The run of a labyrinth that is open now. It begins with the first look at it.</summary>
    public static LabyrinthRun Of(Call call, int id)
    {
        // The row is looked up first, so a labyrinth that is not active is refused before a record
        // is made for it.
        var row = Call.Table<DesignLabyrinth>().GetActiveList()?.Find(labyrinth => labyrinth.id == id)
            ?? throw new Refusal(Texts.EventOver);
        var all = call.Account.Get<Runs>();
        if (all._roads.Find(road => road._designId == id) is { } known)
        {
            // A road is only stored together with its rewards, a few lines below, so a known road
            // has a partner.
            return new(call, row, known, all._rewards.Find(rewards => rewards._designId == id)!);
        }

        var run = new LabyrinthRun(call, row, new() { _designId = id }, new() { _designId = id });
        all._roads.Add(run.Road);
        all._rewards.Add(run.Rewards);
        run.Enter(row.initStage);
        return run;
    }

    /// <summary>Opens the cell next to an open one.</summary>
    /// <returns>The reward slot of a treasure; 0 for none.</returns>
    public int Step(int x, int y)
    {
        // The cells opened before this step. IsOpen judges by this list, and the new position is
        // appended to it for the stored text.
        var road = Road.PastRoad;
        // The cell must be on the map, still closed, and share a side with an open one; diagonals
        // don't count. On a fresh floor that starts at 2,0 the cells 1,0 and 3,0 and 2,1 can be
        // opened, if the map has them.
        if (Cell(x, y) is not var (type, value) || IsOpen(x, y)
            || !(IsOpen(x - 1, y) || IsOpen(x + 1, y) || IsOpen(x, y - 1) || IsOpen(x, y + 1)))
        {
            throw new Refusal(Texts.Closed);
        }

        _call.Purse.Pay(Row.needItem, Row.needItemValue);
        Road._updateTime = _call.Now;
        var position = EventLabyrinthData.GetPositionIdx(x, y);
        Road._pastRoad = string.Join(',', road.Append(position));
        switch (type)
        {
            case CellType.Treasure:
                return TakeTreasure(position);
            case CellType.AP:
                _call.Purse.Gain(Row.needItem, value);
                break;
            // Without a main reward on this floor the cell is opened and nothing is mailed.
            case CellType.MainReward when Floor.mainRewardItemType > 0:
                _call.Mail(Floor.mainRewardItemType, Floor.mainRewardItemValue, Row.mailId);
                break;
            // Enter empties the road written above, so the exit itself is not kept. The floor
            // count rises even when the same floor begins again.
            case CellType.Exit:
                // Below the last floor lies the same again.
                Enter(Call.Table<DesignLabyrinthStage>().GetData(Road._stageId + 1)?.id ?? Road._stageId);
                break;
        }

        return 0;

        // The start cell counts as open though it is not in the road. Cell is asked first, so
        // coordinates off the map are closed and never become a position index.
        bool IsOpen(int column, int cell) => Cell(column, cell) is not null
            && (road.Contains(EventLabyrinthData.GetPositionIdx(column, cell))
                || Floor.startPosition.SequenceEqual([column, cell]));
    }

    /// <summary>
    /// The pairs 4 to 1 and 9 to 2 become "4,1|9,2".
    /// </summary>
    private static string Write(Dictionary<int, int> pairs) =>
        string.Join('|', pairs.Select(pair => $"{pair.Key},{pair.Value}"));

    /// <summary>
    /// Null means off the map. The range of y is tested before the arrays are indexed, and x by
    /// whether the stage has such a column.
    /// </summary>
    private (CellType Type, int Value)? Cell(int x, int y) =>
        y is >= 0 and < DesignLabyrinthStageMap.Cells && Call.Table<DesignLabyrinthStageMap>().GetData(Road._stageId, x) is { } column
            ? ((CellType)column.cellType[y], column.cellValue[y])
            : null;

    /// <summary>
    /// The stage id has to be set before Floor is read, because Floor looks it up anew each time.
    /// </summary>
    private void Enter(int floor)
    {
        Road._stageId = Rewards._stageId = floor;
        Road._updateTime = Rewards._updateTime = _call.Now;
        Road._stageCount++;
        Road._pastRoad = Road._rewards = Rewards._rewards = "";
        // On other floors a treasure is drawn only when its cell is opened, in TakeTreasure.
        if (!Floor.isPrefixed)
        {
            return;
        }

        // These treasures are seen from the start.
        var (hidden, taken) = (new Dictionary<int, int>(), new Dictionary<int, int>());
        foreach (var (x, column) in Call.Table<DesignLabyrinthStageMap>().GetData(floor) ?? [])
        {
            for (var y = 0; y < DesignLabyrinthStageMap.Cells; y++)
            {
                // Drawn slots are counted in taken, so the limits hold for the whole floor. When
                // no slot is left, Draw gives 0 and the cell stays out of the list; opening it
                // later yields nothing.
                if (column.cellType[y] == (int)CellType.Treasure && Draw(taken) is > 0 and var slot)
                {
                    hidden[EventLabyrinthData.GetPositionIdx(x, y)] = slot;
                    taken[slot] = taken.GetValueOrDefault(slot) + 1;
                }
            }
        }

        Rewards._rewards = Write(hidden);
    }

    private int TakeTreasure(int position)
    {
        var taken = Road.Rewards;
        // A prefixed floor gives what Enter has laid under this cell, or 0 if it laid nothing.
        // Otherwise the slot is drawn now, against what was already taken on this floor.
        var slot = Floor.isPrefixed ? Rewards.Rewards.GetValueOrDefault(position) : Draw(taken);
        if (slot > 0)
        {
            taken[slot] = taken.GetValueOrDefault(slot) + 1;
            Road._rewards = Write(taken);
            // Slots count from 1 and the reward lists from 0: slot 2 reads index 1.
            _call.Mail(Floor.rewardItemType[slot - 1], Floor.rewardItemValue[slot - 1], Row.mailId);
        }

        return slot;
    }

    /// <summary>
    /// A slot that has reached its limit takes part with a seed of 0. With seeds 50, 30, 20 and a
    /// limit of 1 on the first, the draw after slot 1 was taken runs over 0, 30, 20. Adding 1 to
    /// the index leaves 0 free to mean none.
    /// </summary>
    private int Draw(Dictionary<int, int> taken) => 1 + Util.PickOrNone([.. Floor.rewardItemSeed.Select((seed, i) =>
        taken.GetValueOrDefault(i + 1) < Floor.rewardItemLimitCount[i] ? seed : 0)]);

    public sealed class Runs
    {
        public List<EventLabyrinthData> _roads = [];
        public List<EventLabyrinthRewardData> _rewards = [];
    }
}
