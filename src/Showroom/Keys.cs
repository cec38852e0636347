/*
 * Opens a page with a text field, a keyboard and a joystick on one canvas. Show makes a button for
 * each key and names it by row and column, and Board.InitData files the key's texts under the same
 * string, so both must split rows alike. Typed moves text from the input manager's queue to the
 * field's label, while the joystick shifts the field itself.
 */
using QEL;

namespace Showroom;

/// <summary>A keyboard in two languages that writes into a field, and a stick that moves the field.</summary>
internal static class Keys
{
    /// <summary>
    /// Spaces part the keys and commas part a key's four texts, so neither can be typed by a key.
    /// The first two texts are Latin and the last two Thai, which is why the language key reads TH
    /// in the first pair and EN in the second.
    /// </summary>
    private static readonly string[] rows =
    [
        "q,Q,ๆ,๐ w,W,ไ,\" e,E,ำ,ฎ r,R,พ,ฑ t,T,ะ,ธ y,Y,ั,ํ u,U,ี,๊ i,I,ร,ณ o,O,น,ฯ p,P,ย,ญ",
        "a,A,ฟ,ฤ s,S,ห,ฆ d,D,ก,ฏ f,F,ด,โ g,G,เ,ฌ h,H,้,็ j,J,่,๋ k,K,า,ษ l,L,ส,ศ",
        "Shift,Shift,Shift,Shift z,Z,ผ,( x,X,ป,) c,C,แ,ฉ v,V,อ,ฮ b,B,ิ,ฺ n,N,ื,์ m,M,ท,? TH,TH,EN,EN",
    ];

    public static void Show()
    {
        Room.Open(new Vector3(0, 2, -8), Vector3.UnitY);
        // Typed uses InputManager.Instance without a null check, so the manager must exist before
        // the first frame.
        new GameObject("Input").Add<InputManager>();
        var canvas = Canvas.Make("Screen").GameObject;
        var field = Room.Widget("Title", canvas, new Vector2(340, 120), new Vector2(600, 60));
        field.Add<Typed>();

        var board = Room.Widget("Panel", canvas, new Vector2(250, 420), new Vector2(780, 250));
        // The panel stays off until the buttons and Board are in place, so that Board wakes with
        // its keys there.
        board.SetActive(false);
        for (var row = 0; row < rows.Length; row++)
        {
            var keys = rows[row].Split(' ');
            // Key 1 of row 2 lands at x = 24 + 24 + 73 = 121 and y = 24 + 140 = 164.
            for (var i = 0; i < keys.Length; i++)
                Room.Widget("Button", board, new Vector2(24 + row * 12 + i * 73, 24 + row * 70), new Vector2(67, 62)).Name = $"{row} {i}";
        }
        board.Add<Board>();
        board.SetActive(true);

        var controls = RectTransform.Make("Controls", canvas);
        controls.SetActive(false);
        ((RectTransform)controls.Transform).Anchor = Anchor.Fill;
        var panel = controls.Add<Panel>();
        panel.joystick = Disc(controls, Anchor.BottomLeft, 240, Colour.Clear).Add<Joystick>();
        panel.joystick.background = Disc(panel.joystick.GameObject, Anchor.Centre, 160, new Colour(0.1f, 0.1f, 0.1f, 0.6f)).Rect;
        panel.joystick.handle = Disc(panel.joystick.background.GameObject, Anchor.Centre, 60, new Colour(0.9f, 0.7f, 0.3f)).Rect;
        controls.SetActive(true);
        // Multiplying by the frame's time keeps the speed at 300 units a second for a way of
        // length 1, whatever the frame rate.
        panel.AddJoystickMessage(way => field.Transform.LocalPosition += new Vector3(way * (Time.Delta * 300), 0));
    }

    private static Image Disc(GameObject parent, Anchor anchor, float size, Colour colour)
    {
        var disc = RectTransform.Make("Disc", parent).Add<Image>();
        disc.Rect.Anchor = anchor;
        disc.Rect.Size = new Vector2(size);
        (disc.Sprite, disc.Colour) = (Assets.Load<Sprite>("Shapes/Round"), colour);
        return disc;
    }

    private sealed class Panel : BaseJoystickPanel;

    private sealed class Board : CommonKeyboardDialog
    {
        protected override void InitData()
        {
            for (var row = 0; row < rows.Length; row++)
            {
                var keys = rows[row].Split(' ');
                for (var i = 0; i < keys.Length; i++)
                    data[$"{row} {i}"] = keys[i].Split(',');
            }
        }
    }

    /// <summary>Shows what was typed.</summary>
    private sealed class Typed : Component
    {
        protected override void OnFrame()
        {
            // Several texts can wait in one frame, so the queue is emptied each time.
            while (InputManager.Instance!.InputString.TryDequeue(out var text))
                GetInChildren<Label>()!.Text += text;
        }
    }
}
