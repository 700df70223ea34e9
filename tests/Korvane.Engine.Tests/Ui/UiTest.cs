/*
 * Builds the canvas that the interface tests share and drives the mouse for them. Show attaches an
 * element to Root and steps once, so it is laid out on return. The mouse helpers report to Input
 * and then step, as a report takes effect only in a later frame.
 */
using Korvane.Engine.Ui;

namespace Korvane.Engine.Tests;

/// <summary>An empty canvas on a screen of 1280 by 720, and a mouse to work it with.</summary>
public abstract class UiTest : EngineTest
{
    protected UiTest() => Root = new UiObject("Canvas").With(new Canvas());

    protected UiObject Root { get; }

    protected static UiObject Box(float width = 0, float height = 0) => new UiObject().Sized(width, height);

    protected static void AssertNear(Rect expected, Rect actual) => Assert.True(
        Vector2.Distance(expected.Min, actual.Min) + Vector2.Distance(expected.Max, actual.Max) < 0.05f,
        $"Expected {expected}, found {actual}.");

    protected UiObject Show(UiObject element)
    {
        element.SetParent(Root);
        Step();
        return element;
    }

    protected void Click(UiBehaviour target) => Click(target.Element.ScreenRect.Center);

    protected void Click(Vector2 point)
    {
        Input.PressMouse(point);
        Input.ReleaseMouse(point);
        Settle();
    }

    /// <summary>Leaves the button down.</summary>
    protected void Drag(Vector2 from, Vector2 by, int frames = 10)
    {
        // The press gets a frame of its own before the first move. The moves are even parts of the
        // way, so the last ends exactly at from + by.
        Input.PressMouse(from);
        Step();
        for (var frame = 1; frame <= frames; frame++)
        {
            Input.MoveMouse(from + by * frame / frames);
            Step();
        }
    }

    protected void Release()
    {
        // Releases where the pointer already is, so that no movement is added.
        Input.ReleaseMouse(Input.PointerPosition);
        Step();
    }

    protected void Settle()
    {
        // A press and its release take separate frames, so one Step would leave the release
        // waiting.
        while (Input.IsBusy)
            Step();
    }
}
