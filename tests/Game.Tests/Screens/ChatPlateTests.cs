/*
 * Checks by the height of the chat's plate and its opacity that old lines fade in silence, that a
 * new line returns without them, and that opening the chat to write brings them back.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

public class ChatPlateTests : ScreenTest
{
    [Fact]
    public void WhatHasGoneComesBackOnlyForWhoeverWrites()
    {
        Enter();
        Say("One");
        Say("Two");
        var both = Height;
        Step(200, 0.25);
        Assert.Equal(0, First<FadesInSilence>().Get<WidgetGroup>()!.Opacity);
        Say("Three");
        Assert.Equal(1, First<FadesInSilence>().Get<WidgetGroup>()!.Opacity);
        // The new line stands alone, lower than two lines; the third check needs all three and
        // must therefore exceed both.
        Assert.InRange(Height, 1, both - 1);
        Press(Key.Enter);
        Step(20);
        Assert.True(Height > both, $"{Height} {both}");
    }

    private static float Height => ((RectTransform)First<ChatPlate>().Transform).Children.OfType<RectTransform>().Single(child => child.GameObject.Name == "Plate").Rect.Height;

    private static void Say(string words)
    {
        ClientGenericActions.ClientReceiveChatMessage(new() { channel = ChatChannel.Local, senderName = "Bob", message = words });
        Step(20);
    }
}
