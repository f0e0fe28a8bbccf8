namespace Brimoth;

/// <summary>The pages of the tree, and which page must be how complete before this one is shown or used.</summary>
public sealed class DesignMasteryPage() : KeyTable<int, DesignMasteryPage.Data>(r => new Data(r), row => row.page)
{
    public sealed class Data(RowReader r)
    {
        public readonly int page = r.Int("page");
        public readonly int name = r.Int("name");
        public readonly int showConditionType = r.Int("showConditionType");
        public readonly int showConditionValue = r.Int("showConditionValue");
        public readonly int useConditionType = r.Int("useConditionType");
        public readonly int useConditionValue = r.Int("useConditionValue");
    }
}
