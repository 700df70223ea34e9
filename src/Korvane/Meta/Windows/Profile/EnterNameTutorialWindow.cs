namespace Korvane.Meta.Windows.Profile;

public sealed class EnterNameTutorialWindow : EnterNameWindow
{
    protected override void OnShow()
    {
        base.OnShow();
        Layout.OkButton.Enabled = false;
        TutorialService.Instance.EventTutorialUpdated -= OnTutorialUpdated;
        TutorialService.Instance.EventTutorialUpdated += OnTutorialUpdated;
        OnTutorialUpdated();
    }

    protected override void OnHide()
    {
        base.OnHide();
        TutorialService.Current?.EventTutorialUpdated -= OnTutorialUpdated;
    }

    protected override NetworkRequestErrorProcessingTypes OnNameEntered(INetworkResponse response)
    {
        // First, because the next step may show a loader of its own.
        LoaderRequest.Hide();
        if (IsOpen)
            Layout.OkButton.Enabled = true;

        if (response.Error == ErrorType.Ok)
        {
            TutorialService.Instance.NextStep();
            if (IsOpen)
                Close();
        }

        return NetworkRequestErrorProcessingTypes.ErrorMissed;
    }

    private void OnTutorialUpdated()
    {
        if (TutorialService.Instance.IsAt(Acts.EnterName.EnterName))
            Layout.OkButton.Enabled = true;
    }
}
