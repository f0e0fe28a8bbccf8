namespace Brimoth;

/// <summary>Name and icon of the fame steps of skills.</summary>
public sealed class DesignSkillFame() : KeyTable<int, DesignSkillFame.Data>(r => new Data(r), row => row._skillFame)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _skillFame = r.Int("skillFame");
        public readonly int _name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
    }
}

/// <summary>Name and icon of the limit breaks of skills.</summary>
public sealed class DesignSkillLimitBreak()
    : KeyTable<int, DesignSkillLimitBreak.Data>(r => new Data(r), row => row.skillLimitBreak)
{
    public sealed class Data(RowReader r)
    {
        public readonly int skillLimitBreak = r.Int("skillLimitBreak");
        public readonly int _name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
    }
}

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
