/*
 * Runs a labyrinth floor as a grid of tiles with a marker for the player. A click or a developer's
 * arrow key reaches SelectTile, which walks to an open cell at once or sends a paid move for a
 * closed one. The server's answer comes back through Ack, which moves the marker and refreshes the
 * map or, at the exit, starts the change of floor. That change runs as a chain of animation
 * callbacks: close, rebuild with MakeMap, open. Input on tiles is ignored until the chain ends.
 */
using System.Numerics;
using CellType = Brimoth.DesignLabyrinthStageMap.Data.CellType;

namespace Brimoth;

/// <summary>A floor of a labyrinth. A step into the hedge is paid and answered by the server; on the path one walks for free.</summary>
public sealed class PopupWorldEventLabyrinth : PopupBase
{
    private const int LeaveFloorText = 46178;
    private const int ClearRewardText = 46180;
    private const string FloorColor = "FFD86B";
    private const float WalkSeconds = 0.15f;
    private const float ClosedSeconds = 0.1f;

    /// <summary>So many hedges without a treasure lie between two landmarks.</summary>
    private const int LandmarkDistance = 15;

    /// <summary>
    /// Reached from 4 cells away: (4 - 1) / 3 is 1, giving a byte of 107 (255 * 0.42). At 2.5 cells
    /// it is half of that, 53, and at distance 1 or less there is no dusk.
    /// </summary>
    private const float MaxDusk = 0.42f;

    /// <summary>In cells, from the hedges beside the path.</summary>
    private const float DuskDistance = 3;

    private static readonly string[] Landmarks = ["garden-flowers", "garden-fountain", "garden-statue"];

    /// <summary>
    /// Up adds a row because the grid shows the highest row on top.
    /// </summary>
    private static readonly (Key Key, int Rows, int Cells)[] Arrows =
        [(Key.Left, 0, -1), (Key.Right, 0, 1), (Key.Up, 1, 0), (Key.Down, -1, 0)];

    /// <summary>The tiles on screen. After the exit they show the old floor until the hedges have closed.</summary>
    private readonly Dictionary<(int Row, int Cell), LabyrinthMapTile> _mapList = [];

    private CalcEventLabyrinthData _data = null!;
    private LabyrinthMapTile _characterTile = null!;
    /// <summary>
    /// True from the step onto the exit until the opening animation has ended; SelectTile ignores
    /// input meanwhile.
    /// </summary>
    private bool _isChangingFloor;

    private static EventLabyrinthManager Labyrinths => Global.Instance._eventLabyrinthManager;

    private DesignLabyrinth.Data Labyrinth => _data._designLabyrinth;

    private bool IsOnTop => PopupManager.Instance.GetTopPopup() == Node && !MsgBox.Instance.CheckOpenPopup();

    private Node AniRoot => Node.Require("AniRoot");

    private Node Marker => Node.Require("AniRoot/Map/CharacterIcon");

    public void InitPopup(int labyrinthId)
    {
        // Comes first, since Labyrinth and MakeMap read _data.
        _data = Labyrinths.MakeEmptyData(labyrinthId);
        var steps = Node.Require<CurrencyBar>("MoneyPosition");
        steps.Show(Labyrinth.needItem);
        steps.Node.GetBelow<AutoCurrency>()!.DisplayAPMax(true);
        MakeMap();
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "RewardInfo":
                PopupManager.Open<PopupEvent_LabyrinthRewardList>().InitPopup(_data);
                return true;
            case "GetBtn":
                WebConnector.Add<WWWEventClearRewardLabyrinth>().Send(req => req._designId = Labyrinth.id, btn);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Shows a step that the server has confirmed.</summary>
    /// <param name="rewardSlotIdx">The treasure that it found, from 1; 0 for none.</param>
    /// <param name="isFirstMove">The cell was closed until now.</param>
    public void Ack(int row, int cell, int rewardSlotIdx, bool isFirstMove)
    {
        var tile = _mapList[(row, cell)];
        WalkTo(tile);
        if (tile._cellType == CellType.Exit)
        {
            // Leaves before UpdateMap, as the tiles are replaced once the closing animation is
            // over.
            StartReset();
            return;
        }

        UpdateMap();
        tile.ShowEffect();
        var floor = _data._designLabyrinthStage;
        if (rewardSlotIdx > 0)
        {
            // Slots count from 1 and the lists from 0, so slot 1 reads entry 0.
            ShowReward(floor.rewardItemType[rewardSlotIdx - 1], floor.rewardItemValue[rewardSlotIdx - 1]);
        }

        // The main reward pops up just on the first step into its cell, not on a later visit.
        if (tile._cellType == CellType.MainReward && isFirstMove && floor.mainRewardItemType > 0)
        {
            ShowReward(floor.mainRewardItemType, floor.mainRewardItemValue);
        }
    }

    public void AckClearReward()
    {
        UpdateClearReward();
        ShowReward(Labyrinth.clearRewardItemType, Labyrinth.clearRewardItemValue);
    }

    protected override void OnUpdate()
    {
        if (GameStart.Options.IsDev)
        {
            UpdateKey();
        }
    }

    /// <summary>Developers may walk with the arrow keys.</summary>
    private void UpdateKey()
    {
        foreach (var (key, rows, cells) in Arrows)
        {
            // The arrow leads nowhere at the edge of the map, where no tile has that key. Keys are
            // ignored while another popup or a message box is on top.
            if (App.Input.IsReleased(key) && IsOnTop
                && _mapList.TryGetValue((_characterTile._row + rows, _characterTile._cell + cells), out var tile))
            {
                SelectTile(tile, button: null);
                return;
            }
        }
    }

    private static void ShowReward(int itemId, long count) => PopupManager.Open<PopupMailGet>().InitPopup(itemId, count, isShowDesc: true);

    private void MakeMap()
    {
        // Rows are reversed so that the last one fills the top of the grid, and each is spread
        // into its cells from left to right.
        var cells = TableManager.Require<DesignLabyrinthStageMap>().GetData(_data._designLabyrinthStage.id)!.Values.Reverse()
            .SelectMany(mapRow => Enumerable.Range(0, DesignLabyrinthStageMap.Cells), (mapRow, cell) => (mapRow, cell));
        _mapList.Clear();
        AniRoot.FillGrid("Map/Grid", AniRoot.Require("Map/Prefab_MapTile"), cells, (node, place) =>
        {
            // Keyed by the row number of the table, not by the place on screen, so that server
            // positions and neighbours can be looked up directly.
            var tile = _mapList[(place.mapRow.mapRow, place.cell)] = node.Add<LabyrinthMapTile>();
            tile.Init(place.mapRow, place.cell, _data);
            node.OnClick("", button => SelectTile(tile, button));
        });

        // Each group of 15 plain hedges gives its last one a landmark, and the three pictures take
        // turns. With 40 hedges the groups are 15, 15 and 10, so the 15th, 30th and 40th get one.
        var hedges = _mapList.Values.Where(static tile => tile._cellType == CellType.Normal).Chunk(LandmarkDistance);
        foreach (var (index, group) in hedges.Index())
        {
            group[^1].ShowLandmark(Landmarks[index % Landmarks.Length]);
        }

        var position = Labyrinths.GetLastPosition(Labyrinth.id);
        // In a stored position X is the row and Y the cell, matching the key order of _mapList.
        _characterTile = _mapList[(EventLabyrinthData.GetPositionX(position), EventLabyrinthData.GetPositionY(position))];
        Marker.WorldPosition = _characterTile.Node.WorldPosition;
        var floor = Texts.Format(Texts.LabyrinthFloor, _data.GetStageCount());
        AniRoot.SetText("TitleLabel", $"{Texts.Get(Labyrinth.name)} · [{FloorColor}]{floor}[-]");
        // Needs _characterTile, because it marks the tiles beside it.
        UpdateMap();
        UpdateClearReward();
    }

    private void UpdateMap()
    {
        var open = _mapList.Keys.Where(place => _data.IsOpen(place.Row, place.Cell)).ToList();
        foreach (var ((row, cell), tile) in _mapList)
        {
            // A tile is joined either to the cell on its right or to the one in the row below. It
            // is drawn joined while that neighbour exists and is still closed.
            var neighbour = tile.IsJoinedToRight ? (row, cell + 1) : (row - 1, cell);
            tile.UpdateState(open.Contains((row, cell)), isJoined: _mapList.ContainsKey(neighbour) && !open.Contains(neighbour));
            // Tiles beside the player are marked as moves just while PastRoadCount is 0.
            tile.SetMoveTile(_data.PastRoadCount() == 0 && tile.IsBeside(_characterTile));
        }

        // Expects at least one open cell, since the smallest distance is taken over this list and
        // Min throws when it is empty.
        ShowDusk(open);
    }

    /// <summary>The path is lit, and dusk falls softly with the distance from it: a picture with one pixel a cell, drawn over all.</summary>
    private void ShowDusk(List<(int Row, int Cell)> open)
    {
        // The grid shows the last row on top.
        var pixels = _mapList.Keys.OrderByDescending(static place => place.Row).ThenBy(static place => place.Cell)
            .Select(place => open.Min(lit => Vector2.Distance(new(lit.Row, lit.Cell), new(place.Row, place.Cell))))
            .SelectMany(static distance => Enumerable.Repeat((byte)(255 * MaxDusk * Math.Clamp((distance - 1) / DuskDistance, 0, 1)), 4))
            .ToArray();
        var dusk = AniRoot.Require<UITexture>("Map/Dusk");
        // Made once, one pixel per cell, sized by the floor shown at that time; later updates
        // replace its pixels.
        dusk.Texture ??= new Texture("labyrinth-dusk", DesignLabyrinthStageMap.Cells, _mapList.Count / DesignLabyrinthStageMap.Cells, null);
        dusk.Texture.Replace(() => pixels);
    }

    private void UpdateClearReward()
    {
        if (!AniRoot.SetActive("CompleteReward", Labyrinth.clearRewardItemType > 0))
        {
            return;
        }

        // The current floor is not passed yet: on floor 6 the count is 5, which makes a reward for
        // 5 floors due.
        var floorsPassed = _data.GetStageCount() - 1;
        var panel = AniRoot.ShowOnly(_data.IsClearReward() ? "CompleteReward/AfterClear" : "CompleteReward/BeforeClear");
        panel.SetText("ClearFloorLabel", ClearRewardText, Labyrinth.clearRewardStage);
        panel.Require<RewardRow>("ItemCardPosition")
            .Show(Labyrinth.clearRewardItemType, Labyrinth.clearRewardItemValue, _data.IsClearReward());
        if (!_data.IsClearReward())
        {
            var isDue = floorsPassed >= Labyrinth.clearRewardStage;
            panel.SetActive("GetBtn", isDue);
            panel.SetActive("Progress", !isDue);
            panel.SetGauge("Progress", floorsPassed, Labyrinth.clearRewardStage);
        }
    }

    private void SelectTile(LabyrinthMapTile tile, UIButton? button)
    {
        if (_isChangingFloor)
        {
            return;
        }

        // An open cell costs nothing and needs no request. A closed one must pass IsMove, and a
        // click on any other cell does nothing.
        if (_data.IsOpen(tile._row, tile._cell))
        {
            WalkTo(tile);
        }
        else if (_data.IsMove(tile._row, tile._cell))
        {
            StepInto(tile, button);
        }
    }

    private void StepInto(LabyrinthMapTile tile, UIButton? button)
    {
        // The price is checked before the exit question, so a player who can't pay is offered the
        // shop instead of being asked to leave.
        if (!CheckConsume.CheckConsumeResult(Labyrinth.needItem, Labyrinth.needItemValue))
        {
            AutoCurrency.OfferShop(Labyrinth.needItem);
        }
        else if (tile._cellType == CellType.Exit)
        {
            AskExit(tile);
        }
        else
        {
            RequestMove(tile, button);
        }
    }

    private void AskExit(LabyrinthMapTile exit) => MsgBox.Confirm(LeaveFloorText, () => RequestMove(exit, button: null));

    private void RequestMove(LabyrinthMapTile tile, UIButton? button)
    {
        var call = WebConnector.Add<WWWEventMoveLabyrinth>();
        // The marker stays where it is until Ack. The wait popup appears just when Send reports
        // success, so a refused call doesn't cover the screen.
        if (call.Send(req => (req._designIds, req._movePosition) = ([Labyrinth.id], [tile._row, tile._cell]), button))
        {
            PopupWait.Show(hideMark: false, call);
        }
    }

    private void WalkTo(LabyrinthMapTile tile)
    {
        _characterTile = tile;
        // The marker and the tiles have different parents, so the tile's world position is
        // converted into the space of the marker's parent.
        TweenPosition.Begin(Marker, WalkSeconds, Marker.Parent!.ToLocal(tile.Node.WorldPosition), Easing.EaseOut);
    }

    private void StartReset()
    {
        _isChangingFloor = true;
        TweenScale.Begin(Marker, WalkSeconds, Vector3.One, Vector3.Zero, Easing.EaseIn);
        AnimationSequence.Add(AniRoot).PlaySequence("Ani_Popup_WorldEventLabyrinth_Close", StartStageChange);
    }

    private void StartStageChange(Node root)
    {
        // Runs when the closing animation has finished, so the tiles are swapped behind closed
        // hedges.
        MakeMap();
        // StartReset shrank the marker to nothing, so it has to be restored for the new floor.
        Marker.Scale = Vector3.One;
        AnimationSequence.Add(root).PlaySequence("Ani_Popup_WorldEventLabyrinth_Open", ClosedSeconds, EndStageChange);
    }

    private void EndStageChange(Node root) => _isChangingFloor = false;
}
