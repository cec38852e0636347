/*
 * Answers for buttons and axes by name, from several sources in turn. The InputAction found by
 * TryGetInputAction comes first; while UseMobileInput holds, the simulated button or axis follows,
 * and for buttons at last the keys bound to the name in the settings. The Set methods fill the
 * simulated maps that the Get methods read.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Devices;

namespace Torvane;

public static partial class InputManager
{
    private const float Unmoved = 0.00001f;

    /// <summary>
    /// Handed on to IsKeyFromSettingActivated, so that one loop over the bound keys serves held,
    /// down and up alike.
    /// </summary>
    private static readonly Func<int, bool> held = GetKey;
    private static readonly Func<int, bool> down = GetKeyDown;
    private static readonly Func<int, bool> up = GetKeyUp;

    public static bool GetButton(string name) =>
        !string.IsNullOrEmpty(name)
        && (TryGetInputAction(name, out var action) && action.IsPressed
            || UseMobileInput()
                && (simulateInputs.TryGetValue(name, out var button) && button.Pressed || IsBoundKeyActivated(name, held)));

    public static bool GetButtonDown(string name) =>
        !string.IsNullOrEmpty(name)
        && (TryGetInputAction(name, out var action) && action.WasPressed
            || UseMobileInput()
                && (simulateInputs.TryGetValue(name, out var button) && button.ButtonDown || IsBoundKeyActivated(name, down)));

    public static bool GetButtonUp(string name) =>
        !string.IsNullOrEmpty(name)
        && (TryGetInputAction(name, out var action) && action.WasReleased
            || UseMobileInput()
                && (simulateInputs.TryGetValue(name, out var button) && button.ButtonUp || IsBoundKeyActivated(name, up)));

    public static float GetAxis(string name, bool raw)
    {
        if (string.IsNullOrEmpty(name))
            return 0;
        if (TryGetInputAction(name, out var action))
        {
            var value = Reduce(action.Value, raw);
            // An action at rest doesn't have the last word: the simulated axis is asked then. NaN
            // fails this comparison too and goes the same way.
            if (Math.Abs(value) > Unmoved)
                return value;
        }
        return UseMobileInput() && simulateAxis.TryGetValue(name, out var axis) ? Reduce(axis.Value, raw) : 0;
    }

    public static bool HasInputSetting(string keyName) =>
        !string.IsNullOrEmpty(keyName) && InputSettingManager.Singleton.Exists() && InputSettingManager.Singleton.Settings.ContainsKey(keyName);

    /// <summary>A name is looked up once; one that was asked for before there were any actions stays without.</summary>
    public static bool TryGetInputAction(string name, [NotNullWhen(true)] out InputAction? inputAction)
    {
        // Add comes first and is false for a known name, so a name without an action isn't
        // searched for again. An action is enabled once, as it is found.
        if (alreadyFindInputActionNames.Add(name)
            && InputSettingManager.Singleton.Exists()
            && InputSettingManager.Singleton.inputActionAsset?.Find(name) is { } action)
        {
            action.Enable();
            foundInputActions[name] = action;
        }
        return foundInputActions.TryGetValue(name, out inputAction);
    }

    public static bool IsKeyFromSettingActivated(string name, Func<int, bool> func)
    {
        if (!HasInputSetting(name))
            return false;
        // HasInputSetting has made sure that the singleton exists and holds this name, so neither
        // is checked again.
        foreach (var key in InputSettingManager.Singleton!.Settings[name])
        {
            if (func(key))
                return true;
        }
        return false;
    }

    public static void SetButtonDown(string name) => FindOrAdd(simulateInputs, name).Press();

    public static void SetButtonUp(string name) => FindOrAdd(simulateInputs, name).Release();

    public static void SetAxis(string name, float value) => FindOrAdd(simulateAxis, name).Update(value);

    public static void SetAxisPositive(string name) => SetAxis(name, 1);

    public static void SetAxisNegative(string name) => SetAxis(name, -1);

    public static void SetAxisZero(string name) => SetAxis(name, 0);

    // With the keyboard switched on beside the screen's controls, its keys count as themselves and not by name.
    private static bool IsBoundKeyActivated(string name, Func<int, bool> func) =>
        (IsPhone || useMobileInputOnNonMobile && !useNonMobileInput) && IsKeyFromSettingActivated(name, func);

    /// <summary>
    /// Raw turns 0.3 into 1 and -0.3 into -1. MathF.Sign throws on NaN, so NaN is passed on as it
    /// is.
    /// </summary>
    private static float Reduce(float value, bool raw) => raw && !float.IsNaN(value) ? MathF.Sign(value) : value;

    private static TValue FindOrAdd<TKey, TValue>(Dictionary<TKey, TValue> map, TKey key)
        where TKey : notnull
        where TValue : new()
    {
        // The new value is stored before it is returned, so that Press, Release or Update acts on
        // what the map holds; that needs TValue to be a class.
        if (!map.TryGetValue(key, out var value))
            map[key] = value = new TValue();
        return value;
    }
}
