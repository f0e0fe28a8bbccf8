/*
 * Builds a board of seven signs, gives the shared manager two owned signs, links each sign to the
 * one it needs and selects one. A click on a sign runs Choose again over the whole board. The
 * manager is a singleton, so its data is replaced for other users of it too.
 */
namespace Brimoth;

/// <summary>A tree of signs: owned ones, the path to the chosen one, and the rest.</summary>
public sealed class ZodiacSignsPage : GalleryPage
{
    private const int Chosen = 18;

    public override void Build(Node root)
    {
        var board = Add(root, """
            <Sprite image="panel-dark" size="680 1000">
              <Use template="Prefab/Object/Prefab_ZodiacLine" name="Prefab_Line"/>
              <Use template="Prefab/Object/Prefab_ZodiacSign" name="11" at="0 -380"/>
              <Use template="Prefab/Object/Prefab_ZodiacSign" name="12_left" at="-150 -160"/>
              <Use template="Prefab/Object/Prefab_ZodiacSign" name="13_right" at="170 -190"/>
              <Use template="Prefab/Object/Prefab_ZodiacSign" name="14" at="-250 80"/>
              <Use template="Prefab/Object/Prefab_ZodiacSign" name="15" at="-50 110"/>
              <Use template="Prefab/Object/Prefab_ZodiacSign" name="16" at="130 50"/>
              <Use template="Prefab/Object/Prefab_ZodiacSign" name="18" at="40 360"/>
            </Sprite>
            """);
        // Old data goes first, so that signs 11 and 12 are what this page puts in as owned.
        ZodiacSignManager.Instance.Clear();
        ZodiacSignManager.Instance.SetData([new() { _designId = 11 }, new() { _designId = 12 }], contentsFunctionDataUpdate: false);
        var signs = board.AllBelow<CompZodiacSign>();
        // The callback gets the whole list, because a choice changes the look of the other signs
        // as well.
        signs.ForEach(sign => sign.Init(chosen => Choose(signs, chosen)));
        foreach (var sign in signs)
        {
            // Links to the signs whose id is this one's needId; the list is empty when the needed
            // sign is not on the board.
            sign.SetLink(board.Require("Prefab_Line"), signs.FindAll(other => IdOf(other) == sign.GetDesignZodiacSign()!.needId));
            sign.UpdateLink();
        }

        // The constant has to be the id of a sign on this board, or Find returns null.
        Choose(signs, signs.Find(sign => IdOf(sign) == Chosen)!);
    }

    private static int IdOf(CompZodiacSign sign) => sign.GetDesignZodiacSign()!.id;

    private static void Choose(List<CompZodiacSign> signs, CompZodiacSign chosen)
    {
        // Every sign is set both ways in one pass, so the marks of the previous choice go without
        // a separate reset.
        var path = ZodiacSignManager.Instance.FindAllList(IdOf(chosen));
        foreach (var sign in signs)
        {
            sign.Select(sign == chosen);
            sign.UpdateReady(path.Contains(IdOf(sign)));
        }
    }
}
