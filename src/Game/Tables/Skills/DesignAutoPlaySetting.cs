namespace Brimoth;

/// <summary>Tuning of automatic play, each row for a band of the stage rate.</summary>
public sealed class DesignAutoPlaySetting()
    : KeyTable<int, DesignAutoPlaySetting.Data>(r => new Data(r), row => row._state)
{
    /// <summary>The first row whose band holds the rate, both ends included.</summary>
    public Data? FindData(float stageRate) => _data.Find(row => row._riskMinimumValue <= stageRate && stageRate <= row._riskMaximumValue);

    public sealed class Data(RowReader r)
    {
        public readonly int _state = r.Int("state");
        public readonly float _riskMinimumValue = r.Float("riskMinimumValue");
        public readonly float _riskMaximumValue = r.Float("riskMaximumValue");
        public readonly int _bookedAllySummonSecond = r.Int("bookedAllySummonSecond");
        public readonly float _airMonsterRate = r.Float("airMonsterRate");
        public readonly float _airAttackAvailableAllyRate = r.Float("airAttackAvailableAllyRate");
        public readonly float _autoSkillUseRateCondition = r.Float("autoSkillUseRateCondition");
        public readonly float _autoTopSkillTimeCondition = r.Float("autoTopSkillTimeCondition");
        public readonly float _stoneUpgradeRate = r.Float("stoneUpgradeRate");
    }
}
