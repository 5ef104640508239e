using System.Collections;

namespace Morvex;

/// <summary>A horizontal bar from 0 to 1. Its first child is the full picture; a mask shows as much of it as the value says.</summary>
public sealed class ProgressBar : Component
{
    /// <summary>The smallest value that is drawn, because the size of the picture is divided by it.</summary>
    const float Least = 0.001f;

    /// <summary>Seconds that an animation takes for a whole bar.</summary>
    public float _animTime = 5;

    readonly record struct ProcessRequirData(bool isAdd, float saveValue, int saveCirclecount, Action? act);

    readonly Queue<ProcessRequirData> requirePool = new();

    [Copied]
    RectTransform? _maskObj,
        fill;

    [Copied]
    float _value = 1;

    [Copied]
    float? savedvalue;
    bool valuechanged;
    Tween? _tween;
    Action? currentAct;

    /// <summary>How full the bar is, from 0 to 1. If this is set before the bar is first shown, it takes effect when the bar is shown.</summary>
    [NotCopied]
    public float Value
    {
        get => _value;
        set
        {
            if (float.IsNaN(value))
                value = 0;
            if (_maskObj == null)
            {
                savedvalue = value;
                return;
            }
            _value = Math.Min(value, 1);
            Draw(); // now, or a full bar could be seen for a frame
        }
    }

    public bool Moving => _tween is { Over: false };

    protected override void OnEnable()
    {
        valuechanged = false;
        Run(CheckMask());
    }

    IEnumerator CheckMask()
    {
        if (_maskObj.Live() != null)
        {
            valuechanged = true;
            yield break;
        }
        if (Object.Children is not [var picture, ..])
        {
            Log.Warning($"The bar '{Object}' has no picture to fill.");
            yield break;
        }
        fill = picture.Rect;
        var mask = Object.Find("mask") ?? new SceneObject("mask", Object, flat: true);
        mask.GetOrAdd<Clipping>();
        mask.Index = 0;
        Layers.SetLayer(mask, Layer.UI);
        _maskObj = mask.Rect;
        picture.SetParent(mask);
        _maskObj.Pivot = fill.Pivot = new(0, 0.5f);
        if (savedvalue is { } saved)
            Value = saved;
        savedvalue = null;
        Draw(); // before the full bar can be seen
        yield return Wait.EndOfFrame;
        valuechanged = true;
    }

    protected override void OnUpdate(float seconds)
    {
        if (valuechanged && _maskObj != null)
            Draw();
    }

    /// <summary>
    /// Fits the mask and the picture to the bar's size and value. A picture with borders is shortened instead of cut off, so that its end stays
    /// round.
    /// </summary>
    void Draw()
    {
        valuechanged = false;
        _value = Math.Max(Least, _value);
        _maskObj!.AnchorMin = default;
        _maskObj.AnchorMax = new(_value, 1);
        _maskObj.SizeDelta = default;
        _maskObj.AnchoredPosition = default;
        fill!.AnchorMin = default;
        fill.AnchorMax = new(1 / _value, 1);
        fill.SizeDelta = default;
        fill.AnchoredPosition = default;
        if (fill.Object.Get<Image>() is not { Sprite: { } sprite } image)
            return;
        bool whole = sprite.Border != default && _value * Rect.Size.X >= sprite.Border.X + sprite.Border.Z;
        image.Fill = whole ? _value : 1;
        if (_maskObj.Object.Get<Clipping>() is { } clip)
            clip.Enabled = !whole;
    }

    /// <summary>Moves forwards to the value, after filling the bar `circleCount` times.</summary>
    public void DoValue_Add(float value, int circleCount = 0, Action? doact = null) => Ask(new(true, value, circleCount, doact));

    /// <summary>Moves backwards to the value, after emptying the bar `circleCount` times.</summary>
    public void DoValue_Subtract(float value, int circleCount = 0, Action? doact = null) => Ask(new(false, value, circleCount, doact));

    void Ask(ProcessRequirData request)
    {
        if (Moving)
            requirePool.Enqueue(request);
        else
            Begin(request);
    }

    void Begin(ProcessRequirData request)
    {
        var (add, value, rounds, act) = request;
        (float start, float end) = add ? (0f, 1f) : (1f, 0f);
        value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
        currentAct = act;
        var steps = new Sequence();
        steps.On(this);
        float now = _value;
        if (rounds <= 0)
        {
            bool full = add ? now >= 1 && value <= now : now <= Least && value >= now;
            if (rounds == 0 && full)
                Value = now = start;
            if (add ? value > now : value < now)
                steps.Append(Way(value, MathF.Abs(value - now)));
        }
        else
        {
            steps.Append(Way(end, MathF.Abs(end - now))).Call(() => Value = start);
            if (rounds > 1)
                steps.Append(Way(end, 1).Loop(rounds - 1)).Call(() => Value = start);
            steps.Append(Way(value, MathF.Abs(value - start)));
        }
        steps.OnDone(Finish);
        _tween = steps;

        Tween Way(float to, float part) => ProgressBarHelper._DoValue(this, to, part * _animTime);
    }

    void Finish()
    {
        _tween = null;
        var done = currentAct; // Begin sets the next one
        if (requirePool.TryDequeue(out var next))
        {
            if (next.isAdd ? next.saveValue < _value : next.saveValue > _value)
                Value = next.isAdd ? 0 : 1;
            Begin(next);
        }
        done?.Invoke();
    }

    protected override void OnDisable()
    {
        valuechanged = false;
        requirePool.Clear();
        _tween?.Kill();
        _tween = null;
    }
}

public static class ProgressBarHelper
{
    public static Tween _DoValue(ProgressBar progressBar, float value, float duration) =>
        Tween.Number(() => progressBar.Value, v => progressBar.Value = v, value, duration).Ease(Ease.Linear).On(progressBar);
}
