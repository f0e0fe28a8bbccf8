/*
 * Keeps four pet ids in separate fields and offers them as one list, which stays out of the JSON.
 */
using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>The four pet slots. Nothing reads it: the loadouts hold them.</summary>
public sealed class PetEquip
{
    public DateTime _updateTime;
    public int _designId1;
    public int _designId2;
    public int _designId3;
    public int _designId4;

    [JsonIgnore]
    public List<int> _designIds
    {
        // A new list on each read, so adding to it changes no slot.
        get => [_designId1, _designId2, _designId3, _designId4];
        set
        {
            // Missing entries become 0 and those past the fourth are dropped: [7, 9] is stored as
            // 7, 9, 0, 0.
            _designId1 = value.ElementAtOrDefault(0);
            _designId2 = value.ElementAtOrDefault(1);
            _designId3 = value.ElementAtOrDefault(2);
            _designId4 = value.ElementAtOrDefault(3);
        }
    }
}
