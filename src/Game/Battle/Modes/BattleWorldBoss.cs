/*
 * Keeps a damage board for the world boss fight and ranks the player against replayed shadow
 * users. Init builds one row per fighter and links it to that fighter's unit, so the units must
 * already be on the field. During play each frame advances the replays, recomputes the ranking if
 * one of them changed, and slides the rows towards their places. Damage by the player arrives
 * through AddDamage and ranks the board at once. UpdateScore is the meeting point: it writes each
 * row's place, which MoveRows then turns into a height.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>The fight against the world boss: the player's damage races that of other players, whose recorded runs are replayed.</summary>
public sealed class BattleWorldBoss : Component, IBattleMode
{
    /// <summary>
    /// Text ids indexed by place, with the leader at 0.
    /// </summary>
    private static readonly int[] _placeTexts = [822601, 822602, 822603, 822604, 822605];
    private static readonly Color _playerBarColor = Util.GetColor(255, 189, 0);

    /// <summary>
    /// Share of the remaining distance that a row covers per second, before the cap in MoveRows.
    /// </summary>
    private const float RowMoveRate = 10;

    /// <summary>
    /// Stays in the order in which Init adds the rows; a change of rank alters only Place.
    /// UpdateScore relies on this when it pairs rows with standings.
    /// </summary>
    private readonly List<SimulationData> _dataList = [];
    private BattleData _battleData = null!;
    private UILabel _dealLabel = null!;
    private Node _rows = null!;
    private float _rowHeight;

    /// <summary>Points at the player's hero, whom the party would hide.</summary>
    private Node _ownMark = null!;

    /// <summary>
    /// The hero whose head is cached in _markedHead. A summon can replace the hero during the
    /// fight, and the head is then looked up again.
    /// </summary>
    private BattleObjectBase? _markedHero;
    private Node _markedHead = null!;
    private double _score;

    /// <summary>The board as it stands, row by row.</summary>
    public IEnumerable<Standing> Standings => _dataList.Select(row => new Standing(row.Position, row.Bar.Value, row.Rank.Text));

    public void Init(BattleData battleData, Node uiForm)
    {
        _battleData = battleData;
        var board = uiForm.Require("WorldBossUI");
        board.SetActive(true);
        _dealLabel = board.Require<UILabel>("DealLabel");
        // Calls AddRow for each position, which fills _dataList; the UpdateScore at the end of
        // Init needs those rows and the label.
        board.FillGrid("Grid", board.Require("Prefab_PartyDamageItem"), WorldBossManager.Instance._worldBossUserPosition, AddRow);

        // The start banner lies where the rows do.
        _rows = board.Require("Grid");
        _rows.SetActive(false);
        _rowHeight = _rows.Require<UIGrid>().CellHeight;
        _ownMark = board.Require("OwnMark");
        UpdateScore();
    }

    public double GetScore() => _score;

    public void AddDamage(double damage)
    {
        _score += damage;
        UpdateScore();
    }

    protected override void OnUpdate()
    {
        if (_battleData.IsPlaying)
        {
            _rows.SetActive(true);
            UpdateSimulation();
            MoveRows();
        }

        // Runs outside play as well, so the mark follows the hero or hides while the fight is
        // paused.
        PlaceOwnMark();
    }

    /// <summary>The leader stands at the top.</summary>
    private void MoveRows()
    {
        foreach (var row in _dataList)
        {
            // The bar's parent is the row itself. With a height of 60, place 2 aims at -120; from
            // 0, a frame of 0.05 seconds covers half the way, to -60. The cap at 1 stops a frame
            // longer than 0.1 seconds from overshooting.
            var way = (-row.Place * _rowHeight) - row.Bar.Node.Parent!.Position.Y;
            row.Bar.Node.Parent.Position += new Vector3(0, way * Math.Min(RowMoveRate * Time.Delta, 1), 0);
        }
    }

    private void PlaceOwnMark()
    {
        var hero = _battleData.User;
        if (_ownMark.SetActive("", hero is not null))
        {
            if (_markedHero != hero)
            {
                (_markedHero, _markedHead) = (hero, hero!.Look.Require("UI/Head"));
            }

            _ownMark.WorldPosition = _markedHead.WorldPosition;
        }
    }

    private void UpdateSimulation()
    {
        var isChanged = false;
        foreach (var row in _dataList)
        {
            // The |= evaluates its right side even when isChanged is already true, so every replay
            // steps each frame. A short-circuiting || would leave the later ones behind.
            isChanged |= row.Replay?.Step(Time.Delta) == true;
        }

        if (isChanged)
        {
            UpdateScore();
        }
    }

    /// <summary>Writes the fighter's name and portrait into a row of a damage board, and returns its bar.</summary>
    public static UISlider ShowFighter(Node node, int position)
    {
        // Null stands for the player, whose name and look then come from the account and the
        // party.
        var shadow = WorldBossManager.Instance.GetShadowUser(position);
        var isPlayer = position == WorldBossManager.PlayerPosition;
        node.SetActive("MyInfo", isPlayer);
        node.SetActive("PlayerInfo", !isPlayer);

        var info = node.Require(isPlayer ? "MyInfo" : "PlayerInfo");
        info.SetText("Name", shadow?._name ?? Global.Instance._User._name);
        var lookId = shadow is null
            ? UserSide.PlayerLookId()
            : UserSide.LookId(shadow._characterId, shadow.GetEquipLegend(DesignLegend.Data.Category.Normal));
        ItemCharacterCard.Add(info.Require("CharacterIconPosition"), lookId);

        var bar = node.Require<UISlider>("DamageGraph");
        if (isPlayer)
        {
            bar.Foreground!.Color = _playerBarColor;
        }

        return bar;
    }

    private void AddRow(Node node, int position)
    {
        var bar = ShowFighter(node, position);
        var shadow = WorldBossManager.Instance.GetShadowUser(position);
        // Only a shadow whose unit is found on the field gets a replay. Without one, a row other
        // than the player's counts as 0 damage.
        var replay = shadow is not null && _battleData._userList.FirstOrDefault(unit => unit._respawnIndex == position) is BattleObjectHero hero
            ? new ShadowReplay(shadow, hero, _battleData._designStage._victoryTime)
            : null;
        _dataList.Add(new SimulationData(position, replay, bar, bar.Node.Require<UILabel>("CountLabel")));
    }

    private void UpdateScore()
    {
        _dealLabel.Text = Texts.Format(Texts.Damage, UnitNumberLabel.ConvertUnitText(_score));
        var config = TableManager.Require<DesignGameConfig>();
        // The player's row takes the live score, the others their replay's. Zip pairs by index, so
        // the standings must come back in row order, not sorted by place.
        var standings = DealBoard.Rank(
            _dataList.ConvertAll(row => row.Position == WorldBossManager.PlayerPosition ? _score : row.Replay?.Score ?? 0),
            config.worldBossProgressValue, config.worldBossProgressMin, config.worldBossProgressMax);
        foreach (var (row, standing) in _dataList.Zip(standings))
        {
            row.Place = standing.Place;
            row.Bar.Value = standing.Bar;
            // There are five place texts; a row ranked lower keeps the text it had.
            if (standing.Place < _placeTexts.Length)
            {
                row.Rank.Text = Texts.Get(_placeTexts[standing.Place]);
            }
        }
    }

    /// <param name="Place">Such as "1st".</param>
    public readonly record struct Standing(int Position, float Bar, string Place);

    /// <summary>
    /// Place is set by UpdateScore and read by MoveRows; the other values are fixed when the row is
    /// added.
    /// </summary>
    private sealed record SimulationData(int Position, ShadowReplay? Replay, UISlider Bar, UILabel Rank)
    {
        /// <summary>0 is the leader.</summary>
        public int Place { get; set; }
    }
}
