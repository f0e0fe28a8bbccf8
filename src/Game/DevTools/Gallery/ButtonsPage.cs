/*
 * Lays out the raw look of the interface kit: buttons, tabs, menu bar, switches and text styles.
 * Each Section call takes a title, a number and a template, and places its content by fixed
 * coordinates. Nearly everything is a still picture drawn from sprites and labels, while
 * ControlsPage shows the working versions. The one step in code disables a button, and it needs
 * the first section to be built already.
 */
namespace Brimoth;

public sealed class ButtonsPage : KitPage
{
    protected override void Fill(Node root)
    {
        // Columns stand 225 apart and rows 92, which leaves gaps of 11 and 12 around buttons of
        // 214 by 80. The name "Off" is there for the lookup at the end of Fill.
        Section(root, "Buttons", 290, """
            <Use template="Common/Button" kind="main" size="214 80" at="-225 92"><Set node="Label" text="Level up"/></Use>
            <Use template="Common/Button" kind="confirm" size="214 80" at="0 92"><Set node="Label" text="Equip"/></Use>
            <Use template="Common/Button" kind="secondary" size="214 80" at="225 92"><Set node="Label" text="Cancel"/></Use>
            <Use template="Common/Button" kind="danger" size="214 80" at="-225 0"><Set node="Label" text="Leave"/></Use>
            <Use template="Common/Button" name="Off" kind="main" size="214 80" at="0 0"><Set node="Label" text="Locked"/></Use>
            <Use template="Common/Button" kind="main" size="214 80" at="225 0"><Set node="Label" text="Hold me"/></Use>
            <Button image="button-round" at="-290 -92"><Sprite image="icon-mail" size="52" at="0 5" depth="1"/></Button>
            <Use template="Common/Button_Close" at="-200 -92"/>
            <Sprite image="button-plus" at="-130 -92"/>
            <Use template="Common/Button" kind="main" look="button-small" size="214 62" at="225 -92"><Set node="Label" text="24.5K"/></Use>
            <Use template="Common/Button" kind="confirm" look="button-small" size="214 62" at="0 -92"><Set node="Label" text="Claim all"/></Use>
            """);
        // Three states side by side, 162 apart for a width of 156. The label of the locked tab
        // moves 14 to the right to make room for the lock.
        Section(root, "Tabs", 80, """
            <Sprite image="tab-on" size="156 64" at="-254 8"><Label look="button-small" text="Weapons" at="0 -4" depth="1"/></Sprite>
            <Sprite image="tab-off" size="156 64" at="-92 8"><Label font="24 Font/Default_Bold" text="Armour" at="0 -8" depth="1"/></Sprite>
            <Sprite image="tab-locked" size="156 64" at="70 8">
              <Label font="24 Font/Default_Bold" color="7C88BE" text="Relics" at="14 -8" depth="1"/>
              <Sprite image="lock" size="24 27" at="-44 -8" depth="1"/>
            </Sprite>
            <Sprite image="tab-line" size="664 4" at="0 -26"/>
            """);
        // The bar is 720 wide, so five places of 144 have their middles at -288, -144, 0, 144 and
        // 288. Depth rises from the bar to the highlight (1), the icons (2) and the labels and
        // badges (3), which keeps each over the one before. The last place shows the locked state,
        // with a grey icon under the badge.
        Section(root, "Menu", 140, """
            <Sprite image="menu-bar" size="720 128" at="0 -6"/>
            <Sprite image="menu-on" size="144 136" at="0 -2" depth="1"/>
            <Sprite image="icon-heroes" size="60" at="-288 10" depth="2"/><Label look="tag" text="Heroes" at="-288 -42" depth="3"/>
            <Sprite image="icon-armour" size="60" at="-144 10" depth="2"/><Label look="tag" text="Equipment" at="-144 -42" depth="3"/>
            <Sprite image="icon-battle" size="76" at="0 30" depth="2"/><Label look="button-small" text="Battle" at="0 -40" depth="3"/>
            <Sprite image="icon-lantern" size="60" at="144 10" depth="2"/><Label look="tag" text="Summon" at="144 -42" depth="3"/>
            <Sprite image="red-dot" at="178 40" depth="3"/>
            <Sprite image="icon-guild-banner" size="60" at="288 10" depth="2" color="808080"/>
            <Sprite image="lock-badge" at="288 10" depth="3"/><Label font="20 Font/Default_Bold" color="Dim" text="Level 50" at="288 -42" depth="3"/>
            """);
        // The slider is put together by hand: the track runs from 100 to 320 and the fill from 100
        // to 240, so a change to the fill's width must also move its middle and the knob.
        Section(root, "Switches", 70, """
            <Sprite image="toggle-on" at="-286 0"/><Sprite image="toggle-off" at="-176 0"/>
            <Sprite image="check-on" at="-90 0"/><Sprite image="check-off" at="-34 0"/>
            <Sprite image="red-dot" at="22 0"/><Sprite image="red-dot-count" at="60 0"/><Label look="tag" text="3" at="60 0" depth="1"/>
            <Sprite image="slider-track" size="220 20" at="210 0"/><Sprite image="slider-fill" size="140 20" at="170 0"/>
            <Sprite image="slider-knob" at="236 0" depth="1"/>
            """);
        // One label for each text look, then inline colours, where [-] ends a colour, a label
        // coloured from top to bottom, and a long text in a growing box.
        Section(root, "Texts", 250, """
            <Label look="huge" text="Victory!" at="-180 80"/><Label look="title" text="Level up" at="170 80"/>
            <Label look="count" text="x24" at="-290 10"/><Label look="number" text="1,204" at="-200 10"/>
            <Label look="text-large" text="Running text" at="-66 10"/><Label look="note" text="a quiet note" at="104 10"/>
            <Label look="text" text="[FF9A8B]Attack[-] +[FFD86B]12 %[-]" at="262 10"/>
            <Label look="title" text="Prismatic" top="C9A5FF" bottom="FF6B5E" color="FFFFFF" at="-180 -60"/>
            <Label look="text" fit="grow" size="300 60" at="180 -80" text="Heroes fight by themselves while you are away; collect what they found."/>
            """);
        // Disabled through the component, not the template, so the button shows the look that
        // UIButton itself gives it.
        root.RequireBelow("Off").Require<UIButton>().IsEnabled = false;
    }
}
