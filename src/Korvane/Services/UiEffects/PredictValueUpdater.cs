namespace Korvane.Services;

/// <summary>Lets a counter count up icon by icon, holding back the server's value until the flight is over.</summary>
public sealed class PredictValueUpdater(UiEvents eventType, UiEvents eventProgressType)
{
    private float _shownValue;
    private float? _realValue;
    private float _holdTime;

    /// <summary>Icons are on their way, and the value shown is what they have brought so far.</summary>
    public bool IsPredicting { get; private set; }

    /// <summary>Receives every value to show.</summary>
    public Action<float>? OnUpdateValue { get; set; }

    /// <summary>Called when a hold ends.</summary>
    public Action? OnComplete { get; set; }

    public void Init()
    {
        var hub = UiNotificationService.Instance.NotificationCenter;
        hub.AddObserver(OnPredictValue, eventType);
        hub.AddObserver(OnPredictProgressValue, eventProgressType);
    }

    public void Update(float dt)
    {
        if (!IsPredicting)
            return;

        if (_holdTime > 0)
        {
            _holdTime -= dt;
            return;
        }

        _holdTime = 0;
        IsPredicting = false;
        if (_realValue is { } real)
            UpdateValue(real);
        Complete();
    }

    public void UpdateRealValue(float value)
    {
        _realValue = value;
        if (!IsPredicting)
            UpdateValue(value);
    }

    public void UpdateValue(float value)
    {
        _shownValue = value;
        OnUpdateValue?.Invoke(value);
    }

    public void Complete() => OnComplete?.Invoke();

    public void Cleanup()
    {
        UiNotificationService.Current?.NotificationCenter.RemoveAllObserver(this);
        OnUpdateValue = null;
        OnComplete = null;
    }

    private void OnPredictValue(Notification<UiEvents> notification)
    {
        if (notification.Data is not UiPredictData flight)
            return;

        IsPredicting = true;
        _realValue = null;
        _holdTime += flight.Time;
    }

    private void OnPredictProgressValue(Notification<UiEvents> notification)
    {
        // Without a hold the counter shows the real value, which the icons are already part of.
        if (IsPredicting && notification.Data is UiPredictProgressData landed)
            UpdateValue(_shownValue + landed.Value);
    }
}
