namespace Brimoth;

/// <summary>Matches progress reports against the arguments of a condition.</summary>
public static class Conditions
{
    /// <summary>Whether a report with that first argument counts. A condition without arguments takes them all.</summary>
    public static bool MatchesFirst(this CriteriaData criteria, int condition1) =>
        criteria._conditionList.Count == 0 || criteria._conditionList[0] == condition1;

    /// <summary>As <see cref="MatchesFirst"/>, with the second argument where the condition has one.</summary>
    public static bool Matches(this CriteriaData criteria, int condition1, int condition2) =>
        criteria.MatchesFirst(condition1) && (criteria._conditionList.Count < 2 || criteria._conditionList[1] == condition2);
}
