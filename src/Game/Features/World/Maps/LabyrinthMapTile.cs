using CellType = Brimoth.DesignLabyrinthStageMap.Data.CellType;

namespace Brimoth;

/// <summary>One cell of a labyrinth's floor: a hedge with what it hides, or the path that was cut through it.</summary>
public sealed class LabyrinthMapTile : Component
{
    private const int EffectAboveTile = 20;

    private static readonly string[] Hedges =
        ["tile-hedge", "tile-hedge-dark", "tile-hedge", "tile-hedge-pink", "tile-hedge-dark", "tile-hedge", "tile-hedge"];

    private int _cellValue;

    public int _row { get; private set; }

    public int _cell { get; private set; }

    public CellType _cellType { get; private set; }

    public int PositionIdx => EventLabyrinthData.GetPositionIdx(_row, _cell);

    public void Init(DesignLabyrinthStageMap.Data mapRow, int cell, CalcEventLabyrinthData run)
    {
        (_row, _cell) = (mapRow.mapRow, cell);
        (_cellType, _cellValue) = ((CellType)mapRow.cellType[cell], mapRow.cellValue[cell]);
        Node.Name = $"{_row}-{_cell}";

        // A hash of the place, so that the looks are scattered and the same at every visit.
        Node.SetIcon("OffTile", Hedges[PositionIdx * PositionIdx / Hedges.Length % Hedges.Length]);
        Node.SetActive("Exit", _cellType == CellType.Exit);
        SetCellInfo(run);
    }

    public bool IsBeside(LabyrinthMapTile other) => Math.Abs(_row - other._row) + Math.Abs(_cell - other._cell) == 1;

    public void UpdateState(bool isOpen)
    {
        Node.SetActive("OnTile", isOpen);
        Node.SetActive("OffTile", !isOpen);
    }

    /// <summary>Hints that the first step may go here.</summary>
    public void SetMoveTile(bool isShow) => Node.SetActive("MoveTile", isShow);

    /// <summary>It has just been opened. Treasures have a popup in place of an effect.</summary>
    public void ShowEffect()
    {
        if (_cellType == CellType.Normal)
        {
            AddEffect("FxData/UIFX/", "Prefab_Fx_WorldEventLabyrinth_TileOpen");
        }
        else if (_cellType == CellType.AP)
        {
            AddEffect("Prefab/Object/", "Prefab_WorldEventLabyrinth_ApPlus").SetText("Ani/CountLabel", $"+ {_cellValue}");
        }
    }

    private void SetCellInfo(CalcEventLabyrinthData run)
    {
        var floor = run._designLabyrinthStage;
        switch (_cellType)
        {
            case CellType.AP:
                Node.SetActive("OffTile/Ap", true);
                Node.SetAmount("OffTile/Ap", run._designLabyrinth.needItem, _cellValue);
                break;
            case CellType.MainReward when floor.mainRewardItemType > 0:
                SetMainReward(floor);
                break;
            case CellType.Treasure when !floor.isPrefixed:
                Node.SetActive("OffTile/Treasure", true);
                break;
            case CellType.Treasure when run.GetPrefixedRewardSlot(PositionIdx) is > 0 and var slot:
                SetCellPrefixedInfo(floor.rewardItemType[slot - 1], floor.rewardItemValue[slot - 1]);
                break;
        }
    }

    private void SetMainReward(DesignLabyrinthStage.Data floor)
    {
        SetCellPrefixedInfo(floor.mainRewardItemType, floor.mainRewardItemValue);
        Node.SetActive("OffTile/Item/Shine", true);
    }

    private void SetCellPrefixedInfo(int itemId, long count)
    {
        Node.SetActive("OffTile/Item", true);
        Node.SetAmount("OffTile/Item", itemId, count);
    }

    private Node AddEffect(string folder, string template)
    {
        var effect = Node.AddTemplate(folder, template);
        TargetRenderQChanger.BuildTargetRenderQ(effect, Node.Require<UISprite>("OnTile"), EffectAboveTile);
        TimeBomb.Auto(effect);
        return effect;
    }
}
