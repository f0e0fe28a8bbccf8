namespace Brimoth;

/// <summary>The names of the traits by which pets form synergies.</summary>
public sealed class DesignPetCharacteristic()
    : KeyTable<int, DesignPetCharacteristic.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
    }
}
