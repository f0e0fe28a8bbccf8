namespace Brimoth;

/// <summary>Kinds of buffs. One without a row has no kind and no lasting effect, and goes over to summoned units.</summary>
public sealed class DesignBuff() : KeyTable<int, DesignBuff.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("buffSkillId");
        public readonly BuffType _buffType = r.Enum<BuffType>("buffCheck");
        public readonly int _buffEffect = r.Int("buffEffect");
        public readonly bool _applySummon = r.Flag("applySummon");

        public enum BuffType
        {
            Buff = 0,
            DeBuff = 1,
            Invincible = 2,
        }
    }
}
