/*
 * Fills a Bag with generated items and makes one BagSlot for each place. Changes travel through
 * the bag's Changed event to the slot concerned, which shows the new item and, if it is the chosen
 * one, calls Choose to renew the details.
 */
using Engine;
using Engine.Widgets;

namespace Client;

/// <summary>Shows a bag of two hundred places, and the item that was chosen.</summary>
internal sealed class BagGrid : Component
{
    private const int Places = 200;

    [Authored] private GameObject content = null!;
    [Authored] private BagSlot slot = null!;
    [Authored] private BagKind[] kinds = [];
    [Authored] private Label chosenName = null!;
    [Authored] private Label chosenText = null!;
    [Authored] private Preview preview = null!;

    private readonly List<BagSlot> slots = [];

    public Bag Bag { get; private set; } = null!;

    protected override void OnStarted()
    {
        Bag = new Bag(Enumerable.Range(0, Places).Select(MakeItem));
        // Relies on slots being added in the order of places, so that the index in the list is the
        // place.
        Bag.Changed += place => slots[place].Show(Bag[place]);
        var group = GameObject.GetOrAdd<ToggleGroup>();
        for (var place = 0; place < Places; place++)
        {
            var made = slot.Copy(content);
            made.GameObject.SetActive(true);
            // Must precede Show, which may call Choose on the grid that is set here.
            made.Follow(this, place, group);
            made.Show(Bag[place]);
            slots.Add(made);
        }
        slots[0].Get<Toggle>()!.IsOn = true;
    }

    public void Choose(BagItem? item)
    {
        chosenName.Text = item?.Name ?? "";
        chosenText.Text = item switch
        {
            null => "An empty place.",
            { IsFixed: true } => "<color=accent>Bound to its place.</color> It can't be moved, and nothing can be put here.",
            _ => "Drag it to another place. What lies there comes here.",
        };
        preview.GameObject.SetActive(item is not null);
        if (item is not null)
        {
            // It stands as it does on its icon.
            preview.Stage.Transform.LocalEuler = item.Icon.turn;
            preview.Model = item.Icon.model;
        }
    }

    // The same each time, with gaps, stacks and some that don't move.
    private BagItem? MakeItem(int place)
    {
        // Scatters places over 0 to 100 and repeats after 101. Place 2 gives 82, a stack of 82;
        // place 5 gives 3, a single fixed item; place 7 gives 85, a gap. Place 0 is never empty,
        // so the first choice has something to show.
        var number = place * 7919 % 101;
        if (place > 0 && number % 5 == 0)
            return null;
        var kind = kinds[number % kinds.Length];
        return new BagItem(kind.icon, kind.name, number % 3 == 1 ? number : 1, number % 11 == 3);
    }
}
