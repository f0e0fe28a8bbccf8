namespace Brimoth;

/// <summary>Name and colours of the grades of skills, and what they weigh in the combat power.</summary>
public sealed class DesignSkillGrade() : KeyTable<int, DesignSkillGrade.Data>(r => new Data(r), row => row._skillGrade)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _skillGrade = r.Int("skillGrade");
        public readonly int _name = r.Int("name");
        public readonly float _battlePointLevelValue = r.Float("battlePointLevelValue");
        public readonly float _battlePointFameValue = r.Float("battlePointFameValue");
        public readonly Color _textColor = r.Color("textColor");
        public readonly Color _bgGradientTop = r.Color("bgGradientTop");
        public readonly Color _bgGradientBottom = r.Color("bgGradientBottom");
    }
}
