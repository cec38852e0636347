/*
 * Plays the show after successful work, on copies of the icons so that the panel's own stay
 * untouched. SetupMaterials must come first: it fills materialItemIcons with the materials' copies
 * and, as the last element, the thing's. AnimateEnchantment then starts Run, which gathers the
 * icons on a circle, turns them, lifts the thing and draws the materials into it. The copies live
 * until EndShow or the next SetupMaterials deletes them.
 */
using Engine.Widgets;

namespace Torvane;

// The thing lies large in the middle, its materials circle around it and fly into it.
public partial class EnchantEffect
{
    private const float iconSize = 56;
    private const float thingSize = 128;

    public float moveToStartPositionDuration = 1;
    public float rotationDuration = 1;
    public float moveToCenterDuration = 1;
    public float moveToMainDuration = 1;

    /// <summary>How far the thing rises.</summary>
    public float yOffset = 20;

    /// <summary>The circle's radius.</summary>
    public float rotationOffset = 160;

    [RunTime] public Image? mainItemIconClone;

    /// <summary>The thing's own comes last.</summary>
    [RunTime] public Image[] materialItemIcons = [];

    /// <summary>
    /// Copies the icons of the active material rows. The thing's copy goes to the end of the array,
    /// because the loops in Run stop at Length - 1 to leave it out.
    /// </summary>
    public void SetupMaterials()
    {
        DeleteClonedImages();
        List<Image> icons = [];
        foreach (var row in materialsContainer.Children)
        {
            if (row.GameObject.ActiveSelf && row.GameObject.Get<UIRefineReq>()?.uiItemIcon is { } icon)
                icons.Add(CopyIcon(icon));
        }
        mainItemIconClone = CopyIcon(mainItemIcon);
        ((RectTransform)mainItemIconClone.Transform).SizeDelta = new(thingSize, thingSize);
        Log.Info($"mainItemIconClone = {mainItemIconClone.GameObject.Name}");
        materialItemIcons = [.. icons, mainItemIconClone];
    }

    public void AnimateEnchantment() => StartRoutine(Run());

    /// <summary>
    /// Also deletes the thing's copy, which is the array's last element. Icons that are already
    /// gone are skipped, and the emptied array makes a second call harmless.
    /// </summary>
    public void DeleteClonedImages()
    {
        foreach (var icon in materialItemIcons)
        {
            if (icon.Exists())
                icon.GameObject.Destroy();
        }
        materialItemIcons = [];
    }

    public void ResetRectTransformProperties(RectTransform rect)
    {
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(0.5f, 0.5f);
        rect.SizeDelta = new(iconSize, iconSize);
        rect.LocalScale = Vector3.One;
    }

    private Image CopyIcon(Image icon)
    {
        var copy = icon.Copy(clonedIconsContainer.GameObject, icon.Transform.Position, icon.Transform.Rotation);
        ResetRectTransformProperties((RectTransform)copy.Transform);
        // Set again, because changing anchors and pivot can move the copy away from the icon that
        // it covers.
        copy.Transform.Position = icon.Transform.Position;
        return copy;
    }

    /// <summary>
    /// Runs four stages, one after the other, each as long as its duration field. Time is added
    /// before the share is computed, so a stage's last pass reaches a share of at least 1. A
    /// duration of zero skips the loop, and with it the division.
    /// </summary>
    private IEnumerator<Wait> Run()
    {
        ToggleOverlay();
        var main = mainItemIconClone!;
        for (var elapsed = 0f; elapsed < moveToStartPositionDuration;)
        {
            elapsed += (float)Time.Delta;
            var share = Math.Min(1, elapsed / moveToStartPositionDuration);
            // The goal makes a full turn while the icons approach it. At share 1 it is back where
            // share 0 had it, so the next stage goes on turning without a jump.
            for (var i = 0; i < materialItemIcons.Length - 1; i++)
                Approach(materialItemIcons[i], OnCircle(i, share), share);
            Approach(main, targetLocation.Position, share);
            // The thing's copy is 128 wide but begins at a scale of 56 / 128 = 0.4375, as large as
            // the other icons, and grows to full size.
            main.Transform.LocalScale = new(float.Lerp(iconSize / thingSize, 1, share));
            yield return Wait.Frame;
        }
        for (var elapsed = 0f; elapsed < rotationDuration;)
        {
            elapsed += (float)Time.Delta;
            for (var i = 0; i < materialItemIcons.Length - 1; i++)
                materialItemIcons[i].Transform.Position = OnCircle(i, elapsed / rotationDuration);
            yield return Wait.Frame;
        }
        var above = targetLocation.Position with { Z = main.Transform.Position.Z } + new Vector3(0, yOffset * Canvas.ScreenScale, 0);
        for (var elapsed = 0f; elapsed < moveToCenterDuration;)
        {
            elapsed += (float)Time.Delta;
            Approach(main, above, elapsed / moveToCenterDuration);
            yield return Wait.Frame;
        }
        for (var elapsed = 0f; elapsed < moveToMainDuration;)
        {
            elapsed += (float)Time.Delta;
            // The thing's own copy is among these, but its goal is its own position, so it stays
            // put.
            foreach (var icon in materialItemIcons)
                Approach(icon, main.Transform.Position, elapsed / moveToMainDuration);
            yield return Wait.Frame;
        }
        for (var i = 0; i < materialItemIcons.Length - 1; i++)
            materialItemIcons[i].GameObject.SetActive(false);
        // With a sprite sheet, EndShow is called when its animation ends, as subscribed in
        // OnCreated. Without one, nothing else would end the show here.
        if (spriteSheet is null)
            EndShow();
        else
            spriteSheet.StartAnimate().Forget();
        enchantBtn.IsBusy = false;
        uIReforgeItem?.OnUpdateCharacterItems(); // it may not go on
    }

    private Vector3 OnCircle(int index, float share)
    {
        // Spreads the materials evenly in degrees, then converts to radians. With 4 materials,
        // index 1 starts at 90 degrees, and a share of 0.25 takes it to 180.
        var angle = (360 * share + index * 360 / Math.Max(1, materialItemIcons.Length - 1)) * MathF.PI / 180;
        return targetLocation.Position + rotationOffset * Canvas.ScreenScale * new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0);
    }

    /// <summary>
    /// Moves from the current position, not from the starting one, so the steps build on each
    /// other: a share of 0.5 covers half of what is left, and 1 lands exactly on the goal.
    /// </summary>
    private static void Approach(Image icon, Vector3 goal, float share) =>
        icon.Transform.Position = Vector3.Lerp(icon.Transform.Position, goal, Math.Clamp(share, 0, 1));
}
