namespace Korvane.Services.UserData;

public sealed class UserItem
{
    public int Value { get; set; }
}
