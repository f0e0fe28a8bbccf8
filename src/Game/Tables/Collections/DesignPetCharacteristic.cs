namespace Brimoth;

public sealed class DesignPetCharacteristic()
    : KeyTable<int, DesignPetCharacteristic.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
    }
}
