namespace Brimoth;

/// <summary>The groups in which stages send their monsters.</summary>
public sealed class DesignCharacterGroup : Table<DesignCharacterGroup.Data>
{
    public Dictionary<int, List<Data>> _dicData = [];

    /// <summary>The members of a group in the order of the document; null for a group without any.</summary>
    public List<Data>? GetData(int characterGroup) => _dicData.GetValueOrDefault(characterGroup);

    public override void CalcData() => _dicData = GroupRows(row => row._characterGroup);

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _characterGroup = r.Int("characterGroup");
        public readonly int _characterId = r.Int("characterId");
        public readonly float _positionX = r.Int("positionX");
        public readonly float _positionY = r.Int("positionY");

        /// <summary>The monster as a stage sends it.</summary>
        public Character GetCharacter(DesignStage.Data designStage)
        {
            var monster = new Character
            {
                _designId = _characterId,
                _count = 1,
                _level = designStage._enemyPlusLevel + 1,
                _isUser = false,
            };
            monster._addSkills.AddRange(designStage._addSkillId);
            return monster;
        }
    }
}
