namespace Brimoth;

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
