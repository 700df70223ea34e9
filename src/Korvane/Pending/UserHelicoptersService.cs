namespace Korvane.Services.UserData;

public sealed class UserHelicoptersService : Service;
