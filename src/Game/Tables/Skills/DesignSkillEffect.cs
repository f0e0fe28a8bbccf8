namespace Brimoth;

/// <summary>What is seen and heard of a skill, and how its projectile flies.</summary>
public sealed class DesignSkillEffect() : KeyTable<int, DesignSkillEffect.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly PrefabData _prefabData = r.Prefab("folder", "prefab");

        /// <summary>Stands in for the first in worlds that ask for it.</summary>
        public readonly PrefabData _prefabData2 = r.Prefab("folder", "prefab2");

        public readonly Location _location = r.Enum<Location>("location");
        public readonly Position _position = r.Enum<Position>("position");
        public readonly bool _scale = r.Flag("scale");
        public readonly bool _soundOverlap = r.Flag("soundOverlap");
        public readonly string _soundFolder = r.Text("soundFolder");
        public readonly string _soundName = r.Text("soundName");
        public readonly int _arrowSpeed = r.Int("arrowSpeed");
        public readonly int _arrowHeight = r.Int("arrowHeight");

        /// <summary>Seconds for which the unit that is hit shakes.</summary>
        public readonly float _shaking = r.Float("shaking");

        public readonly float _screenShaking = r.Float("screenShaking");
        public readonly string _screenShakingAni = r.Text("screenShakingAni");
        public readonly bool _noRotation = r.Flag("noRotation");
        public readonly bool _arrowGround = r.Flag("arrowGround");
        public readonly float _destroyTime = r.Float("destroyTime");

        /// <summary>Tints the unit for a moment; white does nothing.</summary>
        public readonly Color _color = r.Color("color");

        public enum Location
        {
            Target = 0,
            BattleZone = 1,
            Screen = 2,
            BattleZoneViewCenter = 3,
            BattleZoneOffset = 4,
            BattleZoneOffsetFlip = 5,
        }

        public enum Position
        {
            Normal = 0,
            Ground = 1,
        }
    }
}
