global using Korvane.Server.Accounts;
global using Korvane.Server.Data;
global using Korvane.Server.Rules;
