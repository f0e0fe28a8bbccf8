/*
 * Looks up the facility's row for a level and sets the bonuses of the current row beside those of
 * the next, which are null when no next row exists.
 */
namespace Brimoth;

/// <summary>A facility that grants bonuses.</summary>
public sealed class PopupTown_Facility_Function : PopupFacilityLevelBase<DesignFacilityFunction.Data>
{
    protected override DesignFacilityFunction.Data? GetRow(int level) => Facility.GetFunction(level);

    protected override void ShowLevels(DesignFacilityFunction.Data now, DesignFacilityFunction.Data? next) =>
        Lines.Show(now._contentsFunctionData, next?._contentsFunctionData);
}
