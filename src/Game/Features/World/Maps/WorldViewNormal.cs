using System.Numerics;
using NormalWorldType = Brimoth.DesignWorld.Data.NormalWorldType;

namespace Brimoth;

/// <summary>The normal worlds, one at a time: the map of its road, its stages, and the way to one of them ("WorldMaps/Normal").</summary>
public sealed class WorldViewNormal : WorldViewBase
{
    private const float ListHeight = 236;
    private const float RewardsY = -308;

    /// <summary>Where the player is already, the button is left out, and the list gets one more row.</summary>
    private const float ButtonHeight = 78;

    /// <summary>The rarest ones; the monsters' own page has them all.</summary>
    private const int DropCount = 7;

    private static readonly NormalWorldType[] HarderLines = [NormalWorldType.Normal2, NormalWorldType.Normal3];

    /// <summary>The stage played last in the line of worlds that is shown.</summary>
    private int _curStageId;

    /// <summary>The stage that is chosen at first: the next one, if the player stands on a stage that is won and may go on.</summary>
    private int _goalStageId;

    /// <summary>How many stages of this world ask for more power, as the list shows them.</summary>
    private int _tooStrong;

    private DesignWorld.Data _world = null!;
    private List<NormalStageState> _stages = [];
    private NormalStageState _selected = null!;

    private static StageManager Stages => StageManager.Instance;

    private StageRoad Road => Node.Require<StageRoad>("MapSelect/Road");

    public override void Init()
    {
        var line = WorldOf(Stages.GetLastPlayStage()).GetNormalWorldType();
        ChooseLine(line);
        base.Init();
        InitWorldFilter(line);
    }

    public override void MakeList()
    {
        _stages = [.. TableManager.Require<DesignStage>().GetDataFromWorld(_world._id)!.Values
            .Select(row => new NormalStageState(row, IsHere: row._id == _curStageId))];
        Node.SetTexture("MapSelect/MapTexture", _world._background);
        Node.SetText("MapSelect/WorldName", _world._name);
        Node.SetActive("MapSelect/Left", Neighbour(-1) is not null);
        Node.SetActive("MapSelect/Right", Neighbour(1) is not null);
        Node.SetActive("MapSelect/Right/New", Neighbour(1) is { } next && LeadsOn(next));
        Road.MoveTo(Node.Require($"MapSelect/Places/{_world._background._texture}"));
        Road.Show(_stages, FocusStage);
        List.Fill(_stages, (row, stage) =>
        {
            NormalStageRow.Show(row, stage);
            row.OnClick("Button", () => SelectStage(stage));
            row.OnClick("Info", () => Node.Require<StageMonsters>("StageDetailInfo").ShowDetailInfo(stage.Row));
        });
        _tooStrong = CountTooStrong();
        FocusStage(_stages.Find(stage => stage.Row._id == _goalStageId) ?? _stages.Find(stage => stage.IsHere) ?? _stages[0]);
    }

    /// <summary>Keeps the selection and the auto advance, which the win that caused this may be waiting to use.</summary>
    public override void UpdateStageClear()
    {
        UpdateWorldOpenAlert();
        _tooStrong = CountTooStrong();
        Road.Show(_stages, FocusStage);
        foreach (var (row, stage) in List.Rows.Zip(_stages))
        {
            NormalStageRow.Show(row, stage);
        }

        ShowRewards();
        UpdateMoveButton();
    }

    /// <summary>The party may have grown strong enough for a stage.</summary>
    public override bool UpdateNew()
    {
        if (_tooStrong != CountTooStrong())
        {
            UpdateStageClear();
        }

        return false;
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Left":
                ShowNeighbour(-1);
                return true;
            case "Right":
                ShowNeighbour(1);
                return true;
            case "Move" or "ConquestStart":
                Move();
                return true;
            case "AutoNextStage":
                // It holds for the fight behind this screen too.
                Stages.SetAutoNextStage(_world, isArmed: true, isChecked: !Stages._checkNormalAutoNextStage);
                UpdateAutoNextStage();
                return true;
            default:
                return false;
        }
    }

    private static DesignWorld.Data WorldOf(int stageId) => TableManager.Require<DesignStage>().Require(stageId).GetDesignWorld()!;

    /// <summary>Tabs and descriptions count the lines from 1.</summary>
    private static string NameOf(NormalWorldType line) => $"{(int)line + 1}";

    private void InitWorldFilter(NormalWorldType first)
    {
        UpdateWorldOpenAlert();
        var filter = Node.Require<RadioGroup>("WorldFilter");
        filter.Init(NameOf(first), SelectFilter, isImmediate: true, defaultSelect: false);
        filter.ManualSelectMenu(NameOf(first));
    }

    /// <summary>Shows the tabs of the harder lines once they are open, with a red dot until the player has been there.</summary>
    private void UpdateWorldOpenAlert()
    {
        foreach (var line in HarderLines)
        {
            Node.SetActive($"WorldFilter/{NameOf(line)}", Stages.IsOpenNormalWorld(line));
            Node.SetActive($"WorldFilter/{NameOf(line)}/Off/New", !Stages.IsNormalWorldOpenAlert(line));
        }
    }

    private void SelectFilter(string select)
    {
        ChooseLine((NormalWorldType)(int.Parse(select) - 1));
        MakeList();
    }

    private void ChooseLine(NormalWorldType line)
    {
        _curStageId = Stages.GetNormalLastPlayStage(line);
        var here = TableManager.Require<DesignStage>().Require(_curStageId);
        var next = WorldEntry.IsInPlay(here) ? NextStage.FindUnwon(here) : null;
        _goalStageId = next is not null && !WorldEntry.IsTooWeakFor(next) ? next._id : _curStageId;
        _world = WorldOf(_goalStageId);
        Node.ShowOnly($"WorldDesc/{NameOf(line)}");
    }

    private int CountTooStrong() => _stages.Count(static stage => stage.IsTooStrong);

    private DesignWorld.Data? Neighbour(int step) =>
        TableManager.Require<DesignWorld>().GetNormalWorldOrder(_world.GetNormalWorldType(), _world._order + step);

    /// <summary>The way on begins in that world, and the hero is strong enough for it.</summary>
    private static bool LeadsOn(DesignWorld.Data world) =>
        new NormalStageState(WorldEntry.RequireStage(world._id, 1), IsHere: false) is { IsBarred: false, IsCleared: false };

    private void ShowNeighbour(int step)
    {
        _world = Neighbour(step) ?? _world;
        MakeList();
    }

    private void FocusStage(NormalStageState stage)
    {
        SelectStage(stage);
        List.Focus(_stages.IndexOf(stage));
    }

    private void SelectStage(NormalStageState stage)
    {
        _selected = stage;
        UpdateStageSelect();
    }

    private void UpdateStageSelect()
    {
        Road.Select(_selected.Row);
        foreach (var (row, listed) in List.Rows.Zip(_stages))
        {
            row.SetActive("Select", listed == _selected);
        }

        ShowRewards();
        UpdateMoveButton();
        UpdateAutoNextStage();
        var index = _stages.IndexOf(_selected);
        if (!List.IsInSight(List.Rows[index]))
        {
            List.Focus(index);
        }
    }

    /// <summary>What the first clear of the chosen stage pays or, once that is done, what its monsters drop.</summary>
    private void ShowRewards()
    {
        var stage = _selected.Row;
        var panel = Node.Require("StageReward");
        var isFirst = panel.SetActive("First", _selected.HasFirstRewards);
        panel.SetActive("Drops", !isFirst);
        var rewards = panel.Require<RewardRow>("ItemIconPosition");
        if (isFirst)
        {
            rewards.Show(stage._firstRewardItemType, stage._firstRewardItemValue);
        }
        else
        {
            rewards.Show(StageMonsters.Of(stage).SelectMany(static monster => monster.GetDesignCharacter()!._reward)
                .DistinctBy(static drop => drop._itemId).OrderByDescending(static drop => drop.GetDesignItem()?._grade).Take(DropCount)
                .Select(static drop => new ItemReward(drop._itemId, 0)));
        }
    }

    private void UpdateMoveButton()
    {
        var spare = Node.SetActive("Buttons", !WorldEntry.IsInPlay(_selected.Row)) ? 0 : ButtonHeight;
        List.Height = ListHeight + spare;
        Node.Require("StageReward").Position = new Vector3(0, RewardsY - spare, 0);
        Node.ShowOnly(_selected.AsksConquest ? "Buttons/ConquestStart" : "Buttons/Move")
            .SetIcon("", _selected.IsBarred ? "button-disabled" : "button-main");
    }

    private void UpdateAutoNextStage()
    {
        var canAdvance = Node.SetActive("AutoNextStage", _world._autoNextStage && _selected.CanBeWon);
        Node.SetActive("WorldDesc", !canAdvance);
        if (canAdvance)
        {
            Node.SetOn("AutoNextStage", Stages._checkNormalAutoNextStage);
        }

        GlobalMenu.Instance?.UpdateAutoNextStage();
    }

    private void Move()
    {
        // Compared with the stage in play, not the one played last: from an event world that one is a real move.
        var stage = _selected.Row;
        if (WorldEntry.CheckNotInPlay(stage) && WorldEntry.CheckOpen(stage) && WorldEntry.CheckPower(stage)
            && WorldEntry.CheckOpeningWorld(_world))
        {
            // Who goes back to a stage that he has won wants to stay there.
            var advances = Stages._checkNormalAutoNextStage && _selected.CanBeWon;
            Stages.SetAutoNextStage(_world, advances, advances);
            Stages.SetLastPlayStage(stage._id);
            WorldEntry.Enter(stage);
        }
    }
}
