using BuffType = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>The skill's own cool time and the short one that follows the use of any skill. Both run only while the battle does.</summary>
public sealed partial class SkillCard
{
    private BattleData? _battleData;
    private Countdown _coolTime;
    private Countdown _globalCoolTime;
    private float _globalCoolTimeMax;

    /// <summary>The hero or his bonuses changed while the skill was cooling.</summary>
    private bool _changeCoolTime;

    private int _shownSeconds;
    private Node _coolTimeObj = null!;
    private UISprite _coolTimeSprite = null!;
    private UILabel _coolTimeLabel = null!;
    private Node _globalCoolTimeObj = null!;
    private UISprite _globalCoolTimeSprite = null!;

    public void SetBattleData(BattleData battleData) => _battleData = battleData;

    /// <summary>The full cool time in seconds, with the bonuses and buffs of this moment.</summary>
    public float CalcCoolTime() => _designSkill is { } row
        ? (float)ContentsFunction.GetValue((int)FunctionType.Skill_CoolTime, row._coolTime, BattleHero, row._id)
            * BuffFactor(_battleData?.User, BuffType.Skill_CoolTime_Buff)
        : 0;

    public void SetCoolTime() => _coolTime.Start(CalcCoolTime());

    /// <summary>Gives back what was left before the bar was filled again.</summary>
    public void SetCoolTimeBackUp(float coolTime)
    {
        _coolTime.Start(_changeCoolTime ? CalcCoolTime() : coolTime);
        _changeCoolTime = false;
    }

    public void SetChangeCoolTime() => _changeCoolTime = true;

    public void SetGlobalCoolTime(BattleObjectHero? user) =>
        _globalCoolTime.Start(_globalCoolTimeMax * BuffFactor(user, BuffType.Skill_GlobalCoolTime_Buff));

    public bool IsCoolTime() => _coolTime.IsRunning;

    public bool IsCoolTimeAndGlobalCoolTime() => _coolTime.IsRunning || _globalCoolTime.IsRunning;

    public float GetCoolTime() => _coolTime.Left;

    /// <summary>Dims a skill that could fire but for its mana.</summary>
    public void ShowMana(bool isEnough) => Node.SetActive("On/NoMana", !isEnough && !IsCoolTime());

    protected override void OnCreate()
    {
        _coolTimeObj = Node.Require("On/CoolTime");
        _coolTimeSprite = _coolTimeObj.Require<UISprite>("Graph");
        _coolTimeLabel = _coolTimeObj.Require<UILabel>("Time");
        _globalCoolTimeObj = Node.Require("On/GlobalCoolTime");
        _globalCoolTimeSprite = _globalCoolTimeObj.Require<UISprite>("Graph");
    }

    protected override void OnUpdate()
    {
        if (!_isSubInfo && _designSkill is not null && _battleData is { IsPlaying: true })
        {
            RunGlobalCoolTime();
            RunCoolTime();
        }
    }

    /// <summary>1 without such a buff.</summary>
    private float BuffFactor(BattleObjectHero? user, BuffType type) =>
        _designSkill is { } row ? (float)(user?.GetBuffData(type, row._attribute)).Factor : 1;

    private void ResetCoolTimes()
    {
        _coolTime = _globalCoolTime = default;
        _globalCoolTimeMax = TableManager.GameConfig("skill_globalCooltime", 1f);
        _coolTimeObj.SetActive(false);
        _globalCoolTimeObj.SetActive(false);
    }

    private void RunGlobalCoolTime()
    {
        _globalCoolTimeObj.SetActive(_globalCoolTime.IsRunning);
        if (_globalCoolTime.Run(Time.Delta))
        {
            _globalCoolTimeSprite.Fill = _globalCoolTime.Left / _globalCoolTimeMax;
        }
    }

    private void RunCoolTime()
    {
        _coolTimeObj.SetActive(_coolTime.IsRunning);
        if (!_coolTime.Run(Time.Delta))
        {
            return;
        }

        _coolTimeSprite.Fill = _coolTime.IsRunning ? _coolTime.Left / CalcCoolTime() : 0;
        _coolTimeSprite.Node.SetActive(!_globalCoolTimeObj.ActiveSelf);
        var seconds = Num.ToInt(_coolTime.Left) + 1;
        if (seconds != _shownSeconds)
        {
            _shownSeconds = seconds;
            _coolTimeLabel.Text = $"{seconds}";
        }
    }
}
