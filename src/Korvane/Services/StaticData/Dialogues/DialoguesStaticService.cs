/*
 * Keeps the dialogues by id and hands them out through GetParameters. Observing the Dialogues
 * event fills the dictionary.
 */
namespace Korvane.Services.StaticData;

public sealed class DialoguesStaticService : CatalogueService<DialoguesStaticService>
{
    private readonly Dictionary<string, DialogueParameters> _dialoguesById = [];

    public DialogueParameters? GetParameters(string? id) => _dialoguesById.Find(id);

    protected override bool InitImpl() => Observe(ConfigEvents.Dialogues, OnDialoguesData);

    protected override void CleanupImpl() => _dialoguesById.Clear();

    private void OnDialoguesData(Notification<ConfigEvents> notification)
    {
        // Emptied first, so that dialogues absent from the new section do not linger from the
        // previous one.
        CleanupImpl();
        _dialoguesById.AddAll(notification.Records(DialogueParameters.Parse), dialogue => dialogue.Id);
    }
}
