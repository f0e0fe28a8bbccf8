/*
 * Holds heroes and monsters, found by id, and works out what a kill pays. GetRandomReward and
 * GetExp both turn the caller's index into a drawn number through DesignRandomSeed. The number
 * decides which reward lines drop, and in ToWhole whether a fraction counts as one more. Chances,
 * counts and experience first pass through the stats of the given character. DesignItem and
 * DesignRandomSeed therefore have to be loaded before rewards are worked out.
 */
namespace Brimoth;

/// <summary>Heroes and monsters: what they are, how strong they start, what they drop.</summary>
public sealed class DesignCharacter() : KeyTable<int, DesignCharacter.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _name = r.Int("name");
        public readonly int _fame = r.Int("fame");
        public readonly int _attribute = r.Int("attribute");
        public readonly int _nation = r.Int("nation");
        public readonly List<int> _feature = r.Ints("feature");
        public readonly int _type = r.Int("type");
        public readonly int _attackType = r.Int("attackType");
        public readonly int _levelUpType = r.Int("levelupType");
        public readonly int _upgradeType = r.Int("upgradeType");
        public readonly int _enchantType = r.Int("enchantType");
        public readonly double _hp = r.Double("hp");
        public readonly long _mp = r.Long("mp");
        public readonly double _attack = r.Double("attack");
        public readonly double _defence = r.Double("defence");
        public readonly float _attackSpeed = r.Float("attackSpeed");
        public readonly double _growHp = r.Double("growHp");
        public readonly double _growMp = r.Double("growMp");
        public readonly double _growAttack = r.Double("growAttack");
        public readonly double _growDefence = r.Double("growDefence");
        public readonly float _growAttackSpeed = r.Float("growAttackSpeed");
        public readonly int _actorId = r.Int("actorId");
        public readonly string _skin = r.Text("skin");
        /// <summary>
        /// Lines are matched with _rewardItemSeed by position, so both must keep the same order and
        /// length.
        /// </summary>
        public readonly List<ItemReward> _reward =
            r.Rewards("rewardItemType", "rewardItemValue", (_, _) => "reward count different");

        /// <summary>The chance of each reward line, out of 10000.</summary>
        public readonly List<int> _rewardItemSeed = r.Ints("rewardItemSeed") is var seeds
            && seeds.Count == r.Ints("rewardItemType").Count ? seeds : throw r.Error("rewardItemSeed", "reward count different");

        public readonly int _rewardStone = r.Int("rewardStone");
        public readonly GroundType _groundType = r.Enum<GroundType>("groundType");
        public readonly float _groundPositionY = r.Float("groundPositionY");
        public readonly float _moveSpeed = r.Float("moveSpeed");
        public readonly int _targetOrder = r.Int("targetOrder");
        public readonly List<int> _attackGroundType = r.Ints("attackGroundType");
        public readonly int _attackDistance = r.Int("attackDistance");
        public readonly List<int> _skill = r.Ints("skill");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
        public readonly bool _isEventOnly = r.Flag("eventOnly");
        public readonly int _magicType = r.Int("magicType");
        public readonly long _rewardExp = r.Long("rewardExp");
        public readonly float _reactionDistance = r.Float("reactionDistance");

        /// <summary>
        /// Filled by GetDesignActor on first use, so that reading a row doesn't depend on the actor
        /// table.
        /// </summary>
        private DesignActor.Data? _designActor;

        /// <summary>
        /// DesignCharacterGroundType uses these values as keys, so a new one needs a row there to
        /// have a name and an icon.
        /// </summary>
        public enum GroundType
        {
            Ground = 1,
            Air = 2,
        }

        /// <summary>
        /// A missing table or actor leaves the field null, so the next call looks again; a row once
        /// found is kept.
        /// </summary>
        public DesignActor.Data? GetDesignActor() => _designActor ??= TableManager.Get<DesignActor>()?.GetData(_actorId);

        /// <summary>A new hero of this row at its first level.</summary>
        public Character GetCharacter() => new() { _designId = _id, _equip = [.. new bool[DesignCharacterEnchant._equipSlot]] };

        /// <summary>
        /// Builds a new list with new lines, so a caller can add to it without changing this row.
        /// Chances play no part here or in GetRewardDic.
        /// </summary>
        public List<ItemReward> GetRewardList() => _reward.ConvertAll(line => new ItemReward(line._itemId, line._count));

        /// <summary>
        /// Lines for the same item add up: 10 and 5 of one item become 15, where GetRewardList
        /// keeps two lines.
        /// </summary>
        public Dictionary<int, long> GetRewardDic()
        {
            var sums = new Dictionary<int, long>();
            foreach (var line in _reward)
            {
                sums[line._itemId] = sums.GetValueOrDefault(line._itemId) + line._count;
            }

            return sums;
        }

        /// <summary>
        /// Adds what one kill drops. The number of the random table decides all lines alike, so that client and server
        /// draw the same.
        /// </summary>
        public void GetRandomReward(List<ItemReward> rewards, int randomIndex, IStatOwner character, DesignStage.Data? stage)
        {
            var items = TableManager.Require<DesignItem>();
            // Drawn once, before the loop: at 2000, each line with a chance of 2000 or more drops
            // together and the others don't.
            var drawn = Drawn(randomIndex);
            for (var i = 0; i < _reward.Count; i++)
            {
                // An item that DesignItem doesn't know is skipped. The other lines keep their
                // outcome, as no line uses up a draw.
                if (items.GetData(_reward[i]._itemId) is not { } item)
                {
                    continue;
                }

                // The floor of 1 keeps ToWhole from dividing by 0 and lets even a chance of 0 drop
                // at a draw of 1. At the cap, each draw drops.
                var chance = Math.Clamp(
                    Num.ToInt(character.GetStat((int)FunctionType.monster_drop_percentage, _rewardItemSeed[i], item._detailType, stage)),
                    1,
                    DesignRandomSeed.MaxValue);
                if (chance >= drawn)
                {
                    // A line that dropped has a draw from 1 to its chance, so the chance is the
                    // range for the fraction. For 3.3 items at a chance of 2000, a draw of 1501
                    // adds 0.75 and gives 4, while 1001 adds 0.5 and gives 3. Divided by the full
                    // range instead, the part added would stay below 0.2 and never reach 4.
                    var count = character.GetStat((int)FunctionType.monster_drop_count, _reward[i]._count, item._id, stage);
                    rewards.Add(new ItemReward(item._id, ToWhole(count, drawn, chance)));
                }
            }
        }

        /// <summary>The experience for one kill.</summary>
        /// <param name="randomIndex">That of its drops.</param>
        public long GetExp(int randomIndex, IStatOwner character, DesignStage.Data? stage) => ToWhole(
            character.GetStat((int)FunctionType.monster_exp, _rewardExp, 0, stage), Drawn(randomIndex), DesignRandomSeed.MaxValue);

        /// <summary>
        /// The index needs a row in DesignRandomSeed; without one this throws, before
        /// GetRandomReward has added anything.
        /// </summary>
        private static int Drawn(int randomIndex) => TableManager.Require<DesignRandomSeed>().GetData(randomIndex)!._value;

        /// <summary>
        /// The number drawn, which is 1 to <paramref name="highest"/>, decides about the last part: 3.3 coins are 4 in three of ten kills.
        /// Cut off, small bonuses would pay nothing.
        /// </summary>
        private static long ToWhole(double amount, int drawn, int highest) => Num.ToLong(amount + ((drawn - 1.0) / highest));
    }
}
