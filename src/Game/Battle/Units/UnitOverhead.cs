/*
 * Looks up the nodes above a unit's head once, in the constructor, and then only switches them on
 * and off. Init returns them to their starting state at the figure's height, while Show and Hide
 * toggle the root and leave the states below it alone.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>What floats over a unit's head: its bar, the mark of an enemy that has noticed the hero, and a spoken line.</summary>
public sealed class UnitOverhead
{
    private readonly Node _uiForm;
    private readonly Node _head;
    private readonly Node _exclamationMark;
    private readonly Node _moveSay;
    /// <summary>
    /// Stays true after the mark has vanished, so further calls do nothing until Init clears it.
    /// </summary>
    private bool _isExclamationMark;

    public UnitOverhead(Node root)
    {
        _uiForm = root;
        _head = root.Require("Head");
        _exclamationMark = _head.Require("ExclamationMark");
        _moveSay = _head.Require("MoveSay");
        HPSlider = _head.Require<UISlider>("HP");
        BarrierCount = _head.Require<UILabel>("BarrierCount");

        // The end of the default clip hides the mark, so nobody has to time it.
        var mark = _exclamationMark.Require<ClipPlayer>();
        mark[mark.Default]!.Finished = _ => _exclamationMark.SetActive(false);
    }

    public UISlider HPSlider { get; }

    public UILabel BarrierCount { get; }

    public void Init(float figureHeight)
    {
        _isExclamationMark = false;
        _exclamationMark.SetActive(false);
        _moveSay.SetActive(false);
        _head.Position = new Vector3(0, figureHeight, 0);
        _uiForm.SetActive(true);
    }

    public void Show() => _uiForm.SetActive(true);

    public void Hide() => _uiForm.SetActive(false);

    /// <summary>Only once per spawn.</summary>
    public void ShowExclamationMark()
    {
        if (!_isExclamationMark)
        {
            _isExclamationMark = true;
            _exclamationMark.SetActive(true);
        }
    }

    /// <summary>
    /// A later line replaces the text of the one still showing.
    /// </summary>
    public void Say(string line)
    {
        _moveSay.SetText("Label", line);
        _moveSay.SetActive(true);
    }
}
