namespace Brimoth;

/// <summary>A fight that is won by the number of hits on the boss, shown as cells that light up. Guards shield him.</summary>
public sealed class BattlePassive : Component, IBattleMode
{
    private const int _hitCountValue = 10;

    /// <summary>With fewer enemies than this, the boss included, the cells show in place of the count of his guards.</summary>
    private const int GuardedCount = 3;

    private BattleData _battleData = null!;
    private Node _collectUI = null!;
    private IReadOnlyList<Node> _cells = [];
    private int _shownEnemies = -1;
    private double _score;

    public int _curHitCount { get; private set; }

    public int _maxHitCount => _cells.Count * _hitCountValue;

    public void Init(BattleData battleData, Node uiForm)
    {
        _battleData = battleData;
        _collectUI = uiForm.Require("CollectUI");
        _collectUI.SetActive(true);
        _cells = _collectUI.Require("Grid").Children;
        UpdateScore();
        UpdateState();
    }

    public bool IsWin() => _curHitCount >= _maxHitCount;

    public double GetScore() => _score;

    public void AddDamage(double damage)
    {
        _score += damage;
        _curHitCount = Math.Min(_curHitCount + 1, _maxHitCount);
        UpdateScore();
        if (IsWin())
        {
            _battleData.GameEndPrev(isWin: true);
        }
    }

    protected override void OnUpdate()
    {
        if (_battleData.IsPlaying)
        {
            UpdateState();
        }
    }

    private void UpdateScore()
    {
        for (var i = 0; i < _cells.Count; i++)
        {
            _cells[i].SetActive(i < _curHitCount / _hitCountValue);
        }
    }

    private void UpdateState()
    {
        var enemies = _battleData.GetEnemyList().Length;
        if (enemies == _shownEnemies)
        {
            return;
        }

        _shownEnemies = enemies;
        var isGuarded = _collectUI.SetActive("RemainMonster", enemies >= GuardedCount);
        _collectUI.SetText("RemainMonster/RemainCountLabel", $"{enemies - 1}");
        _collectUI.SetActive("Grid", !isGuarded);
        _collectUI.SetActive("BGGrid", !isGuarded);
    }
}
