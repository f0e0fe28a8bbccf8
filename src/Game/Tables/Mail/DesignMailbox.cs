namespace Brimoth;

/// <summary>Sender and text of the mails that bring rewards.</summary>
public sealed class DesignMailbox() : KeyTable<int, DesignMailbox.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _addresser = r.Int("addresser");
        public readonly int _description = r.Int("description");

        /// <summary>Hours for which the server keeps the mail.</summary>
        public readonly int _time = r.Int("time");

        /// <summary>The lowest level that may take it; below 1 for any.</summary>
        public readonly int _minLevel = r.Int("minLevel");
    }
}
