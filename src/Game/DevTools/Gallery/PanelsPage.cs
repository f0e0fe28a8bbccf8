/*
 * Lays out the static artwork of the interface, from panels and ribbons to cards, skills and bars,
 * as four sections of templates. Nothing here is driven by data: counts, levels and fill lengths
 * are written into the markup, and only the row of grade cards is generated. Each section moves
 * the next one down by its height plus 52, so the order of the calls is the order on the page.
 */
namespace Brimoth;

public sealed class PanelsPage : KitPage
{
    /// <summary>
    /// The four heights and their gaps use 1122 of the page, from 628 down to -494. The background
    /// ends at -640, so about 146 is left for anything new.
    /// </summary>
    protected override void Fill(Node root)
    {
        // Children count their places from their own parent, so a panel can be moved without
        // touching its contents. The two blocks reach from -331 to -1 and from 12 to 332, which
        // keeps them within the 664 of the heading line.
        Section(root, "Panels", 250, """
            <Sprite image="panel" size="330 240" at="-166 0">
              <Sprite image="panel-inner" size="140 180" at="-76 6"><Label look="text" text="inner panel" size="120 40" depth="1"/></Sprite>
              <Sprite image="panel-paper" size="140 120" at="76 36"><Label look="paper-small" text="paper" depth="1"/></Sprite>
              <Label look="note" text="panel" at="76 -56" depth="1"/>
            </Sprite>
            <Use template="Common/Frame" size="320 200" at="172 -20">
              <Sprite image="ribbon" size="260 86" anchor="top" at="0 36"><Label look="title" text="Title" at="0 8" depth="1"/></Sprite>
              <Use template="Common/Button_Close" anchor="top-right" at="16 18" depth="3"/>
              <Label look="note" text="popup" depth="1"/>
            </Use>
            """);
        // The two dividers are 130 wide and meet at 212, where the stone covers the joint; the
        // right one is mirrored. In a raw string the \n stays two characters, so the line break is
        // made only when the text is read or shown.
        Section(root, "Ribbon, bubble, toast", 170, """
            <Sprite image="ribbon" size="300 86" at="-180 36"><Label look="title" text="Ribbon" at="0 8" depth="1"/></Sprite>
            <Sprite image="bubble" size="310 106" at="176 30">
              <Label look="paper-small" text="Tap a hero to see\nwhat it can do." at="0 8" depth="1"/>
            </Sprite>
            <Sprite image="toast" size="400 60" at="-130 -52"><Label look="text-large" text="Not enough coins" depth="1"/></Sprite>
            <Sprite image="divider" size="130 18" at="147 -52"/><Sprite image="divider" size="130 18" flip="x" at="277 -52"/>
            <Sprite image="divider-stone" at="212 -52"/>
            """);
        // Seven cards 96 apart run from -288 to 288 with the fourth in the middle. With another
        // number of grades the offset of 288 has to change, or the row is no longer centred.
        var cards = string.Concat(SampleItems.Grades.Select((grade, i) => $"""
            <Sprite image="card-{grade}" size="90" at="{(i * 96) - 288} 66"/>
            """));
        // Overlapping sprites are told apart by depth: card, then icon, then marks and text. The
        // skill is built the same way from three sprites at one place, with the ring on top filled
        // to 0.7.
        Section(root, "Cards and skills", 244, $"""
            {cards}
            <Sprite image="card-gold" size="120" at="-266 -58"><Sprite image="Icon/Items:sword" size="88" at="0 1" depth="1"/>
              <Sprite image="tag-level" anchor="top-left" depth="2"/><Label look="tag" text="Lv 19" anchor="top-left" at="8 -1" depth="3"/>
              <Sprite image="card-selected" depth="2"/></Sprite>
            <Sprite image="card-violet" size="120" at="-126 -58"><Sprite image="Icon/Items:trophy" size="88" at="0 1" depth="1"/>
              <Sprite image="mark-equipped" at="40 -40" depth="2"/><Sprite image="red-dot" at="52 52" depth="2"/></Sprite>
            <Sprite image="card-stone" size="120" at="8 -58"><Sprite image="icon-gem" size="88" at="0 1" depth="1"/>
              <Label look="count" text="24" align="right" at="51 -37" depth="3"/></Sprite>
            <Sprite image="card-empty" size="120" at="140 -58"/>
            <Sprite image="skill-coral" at="260 -58"/><Sprite image="icon-fire" size="50" at="260 -58" depth="1"/>
            <Sprite image="skill-ring" type="radial" fill="0.7" at="260 -58" depth="2"/>
            """);
        // Each bar is a track with a shorter sprite on it, not a slider. A sprite is placed by its
        // middle, so a fill has to sit at the track's left edge plus half its own width: the
        // tracks on the left begin at -330, and 62% of 300 is 186, which puts the middle at -237.
        // Whoever changes a width must move the sprite as well, or the fill comes away from the
        // left edge.
        Section(root, "Bars", 250, """
            <Sprite image="bar-track" size="300 28" at="-180 90"/><Sprite image="bar-health" size="220 28" at="-220 90" depth="1"/>
            <Label look="number" text="7,210 / 10,000" at="-180 90" depth="2"/>
            <Sprite image="bar-track" size="300 28" at="-180 46"/><Sprite image="bar-mana" size="150 28" at="-255 46" depth="1"/>
            <Label look="number" text="250 / 500" at="-180 46" depth="2"/>
            <Sprite image="bar-track" size="300 28" at="-180 2"/><Sprite image="bar-experience" size="186 28" at="-237 2" depth="1"/>
            <Label look="number" text="62%" at="-180 2" depth="2"/>
            <Sprite image="bar-track" size="300 28" at="-180 -42"/><Sprite image="bar-progress" size="210 28" at="-225 -42" depth="1"/>
            <Label look="number" text="14 / 20" at="-180 -42" depth="2"/>
            <Sprite image="bar-boss-track" size="320 34" at="170 90"/><Sprite image="bar-boss" size="210 34" at="115 90" depth="1"/>
            <Label look="count" text="x6" align="right" at="318 90" depth="2"/>
            <Sprite image="bar-fighter-track" size="72 13" at="60 46"/><Sprite image="bar-fighter" size="50 13" at="49 46" depth="1"/>
            <Sprite image="pill" size="150 40" at="200 2"/><Sprite image="icon-coin" size="46" at="144 2" depth="1"/>
            <Label look="tag" text="84.2K" at="204 2" depth="2"/><Sprite image="button-plus" at="262 2" depth="1"/>
            """);
    }
}
