using CellType = Brimoth.DesignLabyrinthStageMap.Data.CellType;

namespace Brimoth;

/// <summary>One cell of a labyrinth's floor: a hedge with what it hides, or the path that was cut through it.</summary>
public sealed class LabyrinthMapTile : Component
{
    private const int EffectAboveTile = 20;

    private static readonly string[] Tops = ["tile-hedge-top", "tile-hedge-top", "tile-hedge-top-pink", "tile-hedge-top", "tile-hedge-top"];

    private int _cellValue;

    public int _row { get; private set; }

    public int _cell { get; private set; }

    public CellType _cellType { get; private set; }

    public int PositionIdx => EventLabyrinthData.GetPositionIdx(_row, _cell);

    /// <summary>Each hedge is joined to one neighbour, so that all are one wall and none closes a ring.</summary>
    public bool IsJoinedToRight => Scatter(2) == 0;

    public void Init(DesignLabyrinthStageMap.Data mapRow, int cell, CalcEventLabyrinthData run)
    {
        (_row, _cell) = (mapRow.mapRow, cell);
        (_cellType, _cellValue) = ((CellType)mapRow.cellType[cell], mapRow.cellValue[cell]);
        Node.Name = $"{_row}-{_cell}";

        Node.SetIcon("OffTile/Top", Tops[Scatter(Tops.Length)]);
        Node.SetActive("Exit", _cellType == CellType.Exit);
        SetCellInfo(run);
    }

    public bool IsBeside(LabyrinthMapTile other) => Math.Abs(_row - other._row) + Math.Abs(_cell - other._cell) == 1;

    /// <param name="isJoined">The neighbour to which its hedge is joined has one, too.</param>
    public void UpdateState(bool isOpen, bool isJoined)
    {
        Node.SetActive("OnTile", isOpen);
        Node.SetActive("OffTile", !isOpen);
        Node.SetActive("OffTile/Right", isJoined && IsJoinedToRight);
        Node.SetActive("OffTile/Down", isJoined && !IsJoinedToRight);
    }

    public void ShowLandmark(string picture)
    {
        Node.SetActive("OffTile/Landmark", true);
        Node.SetIcon("OffTile/Landmark", picture);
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

    /// <summary>A number below that one, scattered over the floor and the same at every visit.</summary>
    private int Scatter(int count) => (int)((uint)PositionIdx * 2654435761 >> 8 & 0xFFFF) % count;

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
