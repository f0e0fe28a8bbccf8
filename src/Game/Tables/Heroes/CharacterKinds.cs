/*
 * Gives the tables of attack types, attributes, ground types, nations, types and features one
 * shared row with a key, a name and a sprite. A subclass supplies only the way to read its key
 * from the id column.
 */
namespace Brimoth;

/// <summary>Name and icon of each value by which heroes are told apart; rules compare the plain numbers.</summary>
public abstract class CharacterKinds<TKey>(Func<RowReader, TKey> key)
    : KeyTable<TKey, CharacterKinds<TKey>.Data>(r => new Data(r, key(r)), row => row._id) where TKey : notnull
{
    public sealed class Data(RowReader r, TKey id)
    {
        public readonly TKey _id = id;
        public readonly int _name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
    }
}

/// <summary>
/// Each kind is a class of its own, as tables are fetched by their type.
/// </summary>
public sealed class DesignCharacterAttackType() : CharacterKinds<int>(r => r.Int("id"));

public sealed class DesignCharacterAttribute() : CharacterKinds<int>(r => r.Int("id"));

/// <summary>
/// Keyed by the enum that DesignCharacter rows hold, so their _groundType fits without a cast.
/// </summary>
public sealed class DesignCharacterGroundType()
    : CharacterKinds<DesignCharacter.Data.GroundType>(r => r.Enum<DesignCharacter.Data.GroundType>("id"));

public sealed class DesignCharacterNation() : CharacterKinds<int>(r => r.Int("id"));

public sealed class DesignCharacterType() : CharacterKinds<int>(r => r.Int("id"));

public sealed class DesignCharacterFeature() : CharacterKinds<int>(r => r.Int("id"));
