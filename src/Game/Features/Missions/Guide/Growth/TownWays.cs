/*
 * Offers one way for each function building that the town manager reports ready for a level, in
 * table order.
 */
using static Brimoth.GuidePath;

namespace Brimoth;

/// <summary>The buildings of the town that make heroes stronger.</summary>
internal static class TownWays
{
    /// <summary>
    /// Built once, but the query inside asks for the buildings anew at each call.
    /// </summary>
    public static GrowthWay[] All { get; } =
    [
        new(GrowthTurn.Goods, static () =>
            from building in TableManager.Require<DesignFacility>()._data
            where building.type == DesignFacility.Data.Type.Function && TownManager.Instance.IsFacilityLevelUp(building.id)
            select From("GlobalMenu/BottomBtn/Grid/TownBtn").Then("Town", $"ScrollView/Facilities/{building.id}")
                .Then("Town_Facility_Function", "AniRoot/Buttons/LvUpBtn+")),
    ];
}
