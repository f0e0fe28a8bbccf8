/*
 * Holds the look of a unit in rows found by id: its sprites, the resource that draws it, its box
 * and offsets, its effects and the pace of its animations. DesignCharacter rows point here through
 * _actorId, and their GetDesignActor follows that link. Characters may share an actor, so a change
 * to one row shows on each character that uses it.
 */
namespace Brimoth;

/// <summary>How a hero or monster looks and moves, on the field and on screens.</summary>
public sealed class DesignActor() : KeyTable<int, DesignActor.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        /// <summary>
        /// A row has two sprites, so each call names its own three columns.
        /// </summary>
        public readonly SpriteData _cardSprite = r.Sprite("cardAtlasLocate", "cardAtlas", "cardSprite");
        public readonly SpriteData _miniSprite = r.Sprite("miniAtlasLocate", "miniAtlas", "miniSprite");
        public readonly ResourceType _resourceType = r.Enum<ResourceType>("resourceType");
        /// <summary>
        /// Two scales are read with the resource, so the size on screens can be set apart from the
        /// other.
        /// </summary>
        public readonly ResourceData _resourceData = r.Resource("resourceLocate", "resource", "scale", "uiScale");
        public readonly float _tombScale = r.Float("tombScale");
        public readonly float _boxSizeX = r.Float("boxSizeX");
        public readonly float _boxSizeY = r.Float("boxSizeY");
        public readonly float _offsetX = r.Float("offsetX");
        public readonly float _offsetY = r.Float("offsetY");
        public readonly float _effectScale = r.Float("effectScale");

        /// <summary>Seconds to the hit, for skills that don't say.</summary>
        public readonly float _defaultCastingTime = r.Float("defaultCastingTime");

        public readonly int _arrowEffect = r.Int("arrowEffect");
        public readonly int _arrowEffectStartingPositionX = r.Int("arrowEffectStartingPositionX");
        public readonly int _arrowEffectStartingPositionY = r.Int("arrowEffectStartingPositionY");
        public readonly int _damageEffect = r.Int("damageEffect");
        public readonly int _damagePositionX = r.Int("damagePositionX");
        public readonly int _damagePositionY = r.Int("damagePositionY");
        /// <summary>
        /// Each of the three attacks has its own time scale, so one can be paced without touching
        /// the others or the run.
        /// </summary>
        public readonly float _attackTimeScale = r.Float("attackTimeScale");
        public readonly float _attack2TimeScale = r.Float("attack2TimeScale");
        public readonly float _attack3TimeScale = r.Float("attack3TimeScale");
        public readonly float _runTimeScale = r.Float("runTimeScale");
        public readonly string _animationNamePrefix = r.Text("animationNamePrefix");

        /// <summary>The line that the unit says before it moves on.</summary>
        public readonly int _stageMoveText = r.Int("stageMoveText");

        /// <summary>
        /// The values start at 1, so the enum's default of 0 is none of them.
        /// </summary>
        public enum ResourceType
        {
            Skeletal = 1,
            PartsSprite = 2,
            Sprite = 3,
        }
    }
}
