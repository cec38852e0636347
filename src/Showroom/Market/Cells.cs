/*
 * Makes the rows and cells that the market's panels copy, along with two small views that load
 * their own pictures. Each Make method builds its widgets under the given parent and stores them
 * in the fields of a view component. Offers and recipes share MakeRow, and every template but the
 * ingredient has a picture from MakePicture. LoadPreviewImage later fills that picture through
 * SetPicture.
 */
namespace Showroom;

internal sealed class StackCell : BaseItemView<Thing, Stack>
{
    public override void LoadPreviewImage() => Cells.SetPicture(itemImageTransform, masterData.previewImageName);
}

internal sealed class RecipeRow : BaseBlueprintView<BaseBlueprintData, Thing>
{
    public override void LoadPreviewImage() => Cells.SetPicture(itemImageTransform, data.previewImageName);
}

/// <summary>Makes the cells that the panels copy.</summary>
internal static class Cells
{
    /// <summary>
    /// The place must hold an Image, as those from MakePicture do. A null name clears the picture
    /// instead of loading one.
    /// </summary>
    public static void SetPicture(Transform place, string? sprite) =>
        place.GameObject.Get<Image>()!.Sprite = sprite is null ? null : Assets.Load<Sprite>(sprite);

    public static OfferRow MakeOffer(GameObject store)
    {
        var row = MakeRow(store, 6, out var picture, out var name).Add<OfferRow>();
        (row.itemImageContain, row.itemNameDisplay) = (picture, name);
        var price = Room.Widget("SmallText", row.GameObject, new Vector2(60, 30), new Vector2(150, 18));
        // The view and the label it writes to sit on the same object.
        row.buyCurrencyView = price.Add<CurrencyView>();
        row.buyCurrencyView.amountText = price.Get<Label>();
        row.buyButton = Room.Widget("Button", row.GameObject, new Vector2(208, 12), new Vector2(60, 32), "Buy").Get<Button>();
        row.sellButton = Room.Widget("Button", row.GameObject, new Vector2(274, 12), new Vector2(60, 32), "Sell").Get<Button>();
        row.selectMask = RectTransform.Make("Selected", row.GameObject);
        // The mask is off in the template, so that a copy starts unselected.
        row.selectMask.SetActive(false);
        return row;
    }

    public static RecipeRow MakeRecipe(GameObject store)
    {
        // With no price under it, the name is centred in the row: 16 + 24 / 2 = 28, half of 56.
        var row = MakeRow(store, 16, out var picture, out var name).Add<RecipeRow>();
        (row.itemImageTransform, row.itemNameText) = (picture, name);
        return row;
    }

    public static BaseIngredientView MakeIngredient(GameObject store)
    {
        var row = RectTransform.Make("Ingredient", store);
        ((RectTransform)row.Transform).Size = new Vector2(340, 24);
        var view = row.Add<BaseIngredientView>();
        view.itemName = Room.Widget("Text", row, Vector2.Zero, new Vector2(200, 24)).Get<Label>();
        // Name and value share the row's width, 200 + 140 = 340, and the value is aligned to the
        // right edge.
        view.itemValue = Room.Widget("Text", row, new Vector2(200, 0), new Vector2(140, 24)).Get<Label>();
        view.itemValue!.Alignment = Anchor.Right;
        return view;
    }

    public static StackCell MakeStack(GameObject store)
    {
        var cell = RectTransform.Make("Stack", store);
        cell.Add<Image>().Sprite = Assets.Load<Sprite>("Shapes/Slot");
        var view = cell.Add<StackCell>();
        // The cell gets no size here; the bag's grid makes it 56 wide, so a picture of 40 placed
        // at 8 has even margins.
        view.itemImageTransform = MakePicture(cell, new Vector2(8, -8)).Transform;
        view.amountText = Room.Widget("SmallText", cell, new Vector2(4, 40), new Vector2(48, 16)).Get<Label>();
        view.amountText!.Alignment = Anchor.Right;
        return view;
    }

    private static GameObject MakeRow(GameObject store, float nameAt, out Transform picture, out Label name)
    {
        var row = RectTransform.Make("Row", store);
        ((RectTransform)row.Transform).Size = new Vector2(340, 56);
        var back = row.Add<Image>();
        (back.Sprite, back.Colour) = (Assets.Load<Sprite>("Shapes/Box"), new Colour(1, 1, 1, 0.06f));
        picture = MakePicture(row, new Vector2(10, -8)).Transform;
        name = Room.Widget("Text", row, new Vector2(60, nameAt), new Vector2(150, 24)).Get<Label>()!;
        return row;
    }

    /// <summary>
    /// The offset is used as it is, with Y pointing up, so callers pass -8 to go down by 8.
    /// Room.Widget flips the sign for its callers instead. The picture ignores the pointer so as
    /// not to catch clicks meant for what lies under it.
    /// </summary>
    private static GameObject MakePicture(GameObject parent, Vector2 at)
    {
        var picture = RectTransform.Make("Picture", parent).Add<Image>();
        picture.Rect.Anchor = Anchor.TopLeft;
        (picture.Rect.AnchoredPosition, picture.Rect.Size, picture.TakesPointer) = (at, new Vector2(40, 40), false);
        return picture.GameObject;
    }
}
